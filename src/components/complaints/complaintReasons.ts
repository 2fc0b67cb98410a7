import { ComplaintType } from '../../api/ServerTypes'

/** The keys of their texts, in the order in which they are offered. */
export const complaintReasons: Record<ComplaintType, string> = {
  [ComplaintType.Spam]: 'complaint.spam',
  [ComplaintType.Fraud]: 'complaint.fraud',
  [ComplaintType.Insult]: 'complaint.insult',
  [ComplaintType.Sexual]: 'complaint.sexual',
  [ComplaintType.Violence]: 'complaint.violence',
  [ComplaintType.Terrorism]: 'complaint.terrorism',
  [ComplaintType.Abuse]: 'create_complain.types.abuse',
}
