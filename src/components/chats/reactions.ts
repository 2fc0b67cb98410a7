/** What people can say of a message with one press, as the chat service names it. */
export const reactions: Record<string, string> = {
  like: '👍',
  love: '💜',
  haha: '😂',
  wow: '😮',
  sad: '😢',
}
