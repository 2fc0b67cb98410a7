/*
 * Counts a message's latest reactions by type and draws one small pill for each type that occurs,
 * or nothing at all.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import type { ChatMessage } from '../../platform/chatService'
import { Theme } from '../../utils/theme'
import { reactions } from './reactions'

/** What people have said of a message with one press. */
export const ReactionsRow = ({ message: { latest_reactions = [] } }: { message: ChatMessage }) => {
  // Pills follow the order of the reactions table, not that of the presses. Two of one type and
  // one of another give the first emoji with a 2 and the second bare.
  const shown = Object.entries(reactions)
    .map(([type, emoji]) => ({
      type,
      emoji,
      count: latest_reactions.filter(one => one.type === type).length,
    }))
    .filter(({ count }) => count)
  // Reached when every reaction is of a type the table lacks, although MessageView saw a list that
  // was not empty.
  if (!shown.length) return null
  return (
    <View style={styles.row}>
      {shown.map(({ type, emoji, count }) => (
        <View key={type} style={styles.reaction}>
          <AppText size={12}>{count > 1 ? `${emoji} ${count}` : emoji}</AppText>
        </View>
      ))}
    </View>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: aligned(4), marginTop: aligned(-6), paddingHorizontal: aligned(8) },
  reaction: {
    paddingHorizontal: aligned(7),
    paddingVertical: aligned(3),
    borderRadius: aligned(12),
    borderWidth: 1,
    borderColor: Theme.borderGreyColor,
    backgroundColor: Theme.bgColor,
  },
})
