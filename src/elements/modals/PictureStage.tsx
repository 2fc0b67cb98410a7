/*
 * Lays out a full-screen page: a header row with the menu icon, the titles and the close icon, and
 * the children below it. It keeps no state and decides nothing, since both icons just call the
 * handlers passed in. The menu icon is drawn only when there is a handler for it.
 */
import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { HeaderIconItem } from '../headers/HeaderIconItem'
import { Screen } from '../Screen'

interface PictureStageProps {
  onClose: () => void
  /** What else can be done with the picture. */
  onMenu?: () => void
  /** Whose picture it is. */
  titles?: ReactNode
}

/** The whole screen, for pictures that somebody looks at closely. */
export const PictureStage = ({ onClose, onMenu, titles, children }: PropsWithChildren<PictureStageProps>) => (
  <Screen safearea style={styles.screen}>
    <View role="dialog" aria-modal aria-label={strings('common.photo')} style={styles.content}>
      <View style={styles.header}>
        <View style={styles.side}>
          {onMenu && (
            <HeaderIconItem icon="ellipsis" color={Theme.bgColor} style={styles.glyph} onPress={onMenu} />
          )}
        </View>
        <View style={styles.titles}>{titles}</View>
        <View style={styles.side}>
          <HeaderIconItem icon="close" color={Theme.bgColor} style={styles.glyph} onPress={onClose} />
        </View>
      </View>
      {children}
    </View>
  </Screen>
)

/**
 * Both sides have the same fixed width, and the menu's side is there even when empty, so the
 * titles stay in the middle with or without a menu.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Theme.bgBlackColor },
  content: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', padding: Theme.space16 },
  side: { width: Theme.aligned(30) },
  titles: { flex: 1, alignItems: 'center' },
  glyph: { fontSize: Theme.fontSize18, textAlign: 'center' },
})
