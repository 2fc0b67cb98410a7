/*
 * Shows the pictures of one message in a full-screen pager, with the sender's name and the date as
 * titles above them. One page number is shared by everything here: the pager shows it and changes
 * it, and the menu of the stage uses it to find the picture to hand over. Closing goes through the
 * modal controller that was passed in.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Fading } from '../../elements/modals/Arriving'
import { PictureStage } from '../../elements/modals/PictureStage'
import { Pager } from '../../elements/Pager'
import type { ModalController } from '../../models/kit/ModalController'
import type { ChatMessage } from '../../platform/chatService'
import { formatChannelDate } from '../../utils/dates'
import { Theme } from '../../utils/theme'

interface Props {
  ctrl: ModalController
  message: ChatMessage
  /**
   * The place of a picture in this array is its page number, so its order is the order of swiping.
   */
  pictures: string[]
  /** The picture that was tapped. */
  first: number
}

/** The pictures of a message on the whole screen, with who sent them and when. */
export const ChatPictures = ({ ctrl, message: { user, created_at }, pictures, first }: Props) => {
  // Takes the tapped picture as the first page. useState reads it on mount alone, so a later
  // change of that prop does not turn the page.
  const [page, setPage] = useState(first)
  const titles = (
    <>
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
    </>
  )
  // The menu shares whatever page is in sight at the moment of the press. A page outside the
  // array, as with no pictures at all, gives an empty address instead of undefined.
  return (
    <Fading>
      <PictureStage
        titles={titles}
        onMenu={() => appProvider.application.shareAndSaveToGalleryImage(pictures[page] ?? '', 'image/jpeg')}
        onClose={() => ctrl.hide()}
      >
        <Pager page={page} onChange={setPage}>
          {() =>
            pictures.map((uri, at) => (
              <FastImageWithIndicator
                // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice, and none ever moves
                key={at}
                isOnDark
                source={{ uri }}
                resizeMode="contain"
                style={styles.picture}
              />
            ))
          }
        </Pager>
      </PictureStage>
    </Fading>
  )
}

const styles = StyleSheet.create({
  date: { marginTop: Theme.aligned(4), opacity: 0.5 },
  picture: { flex: 1 },
})
