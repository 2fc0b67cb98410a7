import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { HeaderIconItem } from '../../elements/headers/HeaderIconItem'
import { Fading } from '../../elements/modals/Arriving'
import { Pager } from '../../elements/Pager'
import { Screen } from '../../elements/Screen'
import type { ModalController } from '../../models/kit/ModalController'
import type { ChatMessage } from '../../platform/chatService'
import { strings } from '../../translations'
import { formatChannelDate } from '../../utils/dates'
import { Theme } from '../../utils/theme'

interface Props {
  ctrl: ModalController
  message: ChatMessage
  pictures: string[]
  /** The picture that was tapped. */
  first: number
}

/** The pictures of a message on the whole screen, with who sent them and when. */
export const ChatPictures = ({ ctrl, message: { user, created_at }, pictures, first }: Props) => {
  const [page, setPage] = useState(first)
  return (
    <Fading>
      <Screen safearea style={styles.screen}>
        <View role="dialog" aria-modal aria-label={strings('common.photo')} style={styles.content}>
          <View style={styles.header}>
            <View style={styles.side}>
              <HeaderIconItem
                icon="ellipsis"
                color={Theme.bgColor}
                style={styles.glyph}
                onPress={() => appProvider.application.showPictureMenu(pictures[page] ?? '', 'image/jpeg')}
              />
            </View>
            <View style={styles.titles}>
              {user?.name && (
                <AppText numberOfLines={1} size={16} weight="700" color={Theme.bgColor}>
                  {user.name}
                </AppText>
              )}
              {created_at && (
                <AppText size={12} weight="500" color={Theme.bgColor} style={styles.date}>
                  {formatChannelDate(created_at)}
                </AppText>
              )}
            </View>
            <View style={styles.side}>
              <HeaderIconItem
                icon="close"
                color={Theme.bgColor}
                style={styles.glyph}
                onPress={() => ctrl.hide()}
              />
            </View>
          </View>
          <Pager page={page} onChange={setPage}>
            {() =>
              pictures.map((uri, at) => (
                <FastImageWithIndicator
                  // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice, and none ever moves
                  key={at}
                  source={{ uri }}
                  resizeMode="contain"
                  style={styles.picture}
                />
              ))
            }
          </Pager>
        </View>
      </Screen>
    </Fading>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  screen: { backgroundColor: Theme.bgBlackColor },
  content: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', padding: Theme.space16 },
  side: { width: aligned(30) },
  titles: { flex: 1, alignItems: 'center' },
  date: { marginTop: aligned(4), opacity: 0.5 },
  glyph: { fontSize: Theme.fontSize18, textAlign: 'center' },
  picture: { flex: 1 },
})
