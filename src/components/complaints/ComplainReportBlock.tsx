/*
 * Shows a decision from the side of the one who complained. The content type picks a pair of
 * translation keys from the table: one opens the box, above the target and the cause, and the
 * other tells the outcome below it. Thanks and a link to the rules follow in each case, without
 * the support button.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { ComplaintContentType } from '../../api/ServerTypes'
import { AppText } from '../../elements/AppText'
import type { Complaint } from '../../models/complaints/Complaint'
import { strings } from '../../translations'
import { withMark } from '../../translations/withMark'
import { Theme } from '../../utils/theme'
import { ComplaintBox } from './ComplaintBox'
import { ComplaintLinks } from './ComplaintLinks'
import { ComplaintText } from './ComplaintText'
import { complaintReasons } from './complaintReasons'

/** What the user complained about, and what has become of it. */
const reports: Record<ComplaintContentType, { about: string; outcome: string }> = {
  [ComplaintContentType.Posts]: {
    about: 'complaint.notification.post',
    outcome: 'block.notification.post.description',
  },
  [ComplaintContentType.Ads]: {
    about: 'complaint.notification.post',
    outcome: 'block.notification.post.description',
  },
  [ComplaintContentType.Spaces]: {
    about: 'complaint.notification.space',
    outcome: 'block.notification.space.description',
  },
  [ComplaintContentType.Chat]: {
    about: 'feedback.report.description.chat',
    outcome: 'block.notification.chat.description',
  },
  [ComplaintContentType.Profile]: {
    about: 'complaint.notification.profile',
    outcome: 'block.notification.profile.description',
  },
}

/** Tells whoever complained that the moderators agreed. */
export const ComplainReportBlock = observer(({ complaint }: { complaint: Complaint }) => {
  const { contentType, complaintName, type } = complaint
  // Without a content type there is no report, so the opening line and the outcome are left out
  // while the facts and the thanks remain. The table is a Record over the enumeration, so a new
  // content type does not compile until it has both keys.
  const report = contentType && reports[contentType]
  return (
    <>
      <ComplaintBox>
        {report && <ComplaintText>{strings(report.about)}</ComplaintText>}
        <Fact title="complaint.target">{complaintName}</Fact>
        <Fact title="complaint.cause">{type && strings(complaintReasons[type])}</Fact>
      </ComplaintBox>
      {report && <ComplaintText>{strings(report.outcome)}</ComplaintText>}
      <ComplaintText>{strings('complaint.notification.thank')}</ComplaintText>
      <ComplaintLinks />
    </>
  )
})

/**
 * A title with its value, or nothing when the value is empty or undefined, so a heading never
 * stands alone. A complaint without a type, for instance, loses its cause line. The title is a
 * translation key, and the colon is added after translating.
 */
const Fact = ({ title, children }: { title: string; children?: string }) =>
  children ? (
    <View style={styles.fact}>
      <AppText weight="700">{withMark(strings(title), ':')}</AppText>
      <ComplaintText>{children}</ComplaintText>
    </View>
  ) : null

const styles = StyleSheet.create({
  fact: { gap: Theme.aligned(4) },
})
