/*
 * Shows a decision from the side of the one whose content was taken down. The kind of content
 * steers everything: a post or advertisement is shown with its picture and text, anything else by
 * name, and the same flags choose the heading of the cause, the explanation and the links. The
 * parts shared by both cases stay in the main component, while RemovedPost and BlockedPlace draw
 * only the subject.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import type { Complaint } from '../../models/complaints/Complaint'
import { strings } from '../../translations'
import { dateToString } from '../../utils/dates'
import { Theme } from '../../utils/theme'
import { ComplaintBox } from './ComplaintBox'
import { ComplaintLinks } from './ComplaintLinks'
import { ComplaintText } from './ComplaintText'
import { complaintReasons } from './complaintReasons'

/** Tells the owner of something that the moderators took down what it was, why, and whom to ask. */
export const ComplainBlockedContent = observer(({ complaint }: { complaint: Complaint }) => {
  const { type, isPostOrAdvertisingComplaint: isPost, isContentTypeSpace, isContentTypeChat } = complaint
  // Only spaces and chats get the text about unblocking and the support button; a post gets the
  // rules alone.
  const canBeUnblocked = isContentTypeSpace || isContentTypeChat
  // Becomes part of a translation key: a space gives "block.notification.space.description". Other
  // content also ends up as "chat", but the key is used only when the content is a post, a space
  // or a chat.
  const subject = isPost ? 'post' : isContentTypeSpace ? 'space' : 'chat'
  // The heading of the cause stays even when the complaint has no type; only the reason below it
  // is dropped. Content that is neither post, space nor chat gets the box alone, without
  // explanation or links.
  return (
    <>
      <ComplaintBox>
        {isPost ? <RemovedPost complaint={complaint} /> : <BlockedPlace complaint={complaint} />}
        <View style={styles.cause}>
          <AppText weight="700">{strings(isPost ? 'delete.cause' : 'block.cause')}</AppText>
          {type && <ComplaintText>{strings(complaintReasons[type])}</ComplaintText>}
        </View>
      </ComplaintBox>
      {(isPost || canBeUnblocked) && (
        <ComplaintText>{strings(`block.notification.${subject}.description`)}</ComplaintText>
      )}
      {canBeUnblocked && <ComplaintText>{strings('block.notification.unblock')}</ComplaintText>}
      {(isPost || canBeUnblocked) && <ComplaintLinks withSupport={canBeUnblocked} />}
    </>
  )
})

/**
 * Declared below its use, which works because the component above looks it up only when it
 * renders.
 */
const RemovedPost = observer(({ complaint }: { complaint: Complaint }) => {
  // Cover, date and description may each be missing. An empty cover leaves its place to the texts,
  // an empty date never reaches dateToString, and a description is cut after two lines.
  const { cover, complaintName, date, post } = complaint
  return (
    <View style={styles.row}>
      {cover !== '' && (
        <FastImageWithIndicator source={{ uri: cover }} resizeMode="contain" style={styles.cover} />
      )}
      <View style={styles.texts}>
        <AppText weight="600">{complaintName}</AppText>
        {date !== '' && <AppText color={Theme.grayIconColor}>{dateToString(date)}</AppText>}
        {Boolean(post?.description) && <ComplaintText numberOfLines={2}>{post?.description}</ComplaintText>}
      </View>
    </View>
  )
})

const BlockedPlace = observer(({ complaint }: { complaint: Complaint }) => {
  // The badge needs a known kind, as there are icons for a space and a chat only. Anything else
  // shows just its name.
  const { isContentTypeSpace, isContentTypeChat, name } = complaint
  return (
    <View style={[styles.row, styles.centered]}>
      {(isContentTypeSpace || isContentTypeChat) && (
        <View style={styles.badge}>
          <Icon
            name={isContentTypeSpace ? 'blocked_space' : 'blocked_chat'}
            size={aligned(20)}
            color={Theme.blueH600Color}
          />
        </View>
      )}
      <AppText size={16} weight="600" style={styles.texts}>
        {name}
      </AppText>
    </View>
  )
})

/**
 * Has to stand before the styles, which call it while the module loads.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Theme.space12 },
  centered: { alignItems: 'center' },
  cover: { width: aligned(44), height: aligned(44), borderRadius: Theme.space8 },
  texts: { flex: 1, gap: aligned(3) },
  badge: {
    width: aligned(40),
    height: aligned(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Theme.space10,
    backgroundColor: Theme.bgColorLightGray,
  },
  cause: { gap: aligned(4) },
})
