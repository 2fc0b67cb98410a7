/*
 * Puts a message where the rows of a list of spaces would be, with wording that follows the
 * current filters. It does not look at the rows, so the caller decides when it belongs on the
 * screen.
 */
import { observer } from 'mobx-react-lite'
import { SpaceGroupType } from '../../api/ServerTypes'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import type { SpacesFilteredList } from '../../models/spaces/SpacesFilteredList'
import { strings } from '../../translations'

const texts: { [Kind in SpaceGroupType]?: string } = {
  [SpaceGroupType.Community]: 'search.space.empty',
  [SpaceGroupType.SelfEmployed]: 'search.profile.empty',
}

interface SpacesEmptyBlockProps {
  list: SpacesFilteredList
  onPress?: () => void
}

/** Says that there is nothing around, or nothing of the kind that is looked for. */
export const SpacesEmptyBlock = observer(({ list, onPress }: SpacesEmptyBlockProps) => {
  const { filter, isNarrowed, isTypingProcess } = list.filters
  // While results are still on their way or the user is typing, a message that nothing was found
  // would be premature.
  if (list.loading || isTypingProcess) return null
  // A narrowed list filtered to Community says 'search.space.empty', and a kind absent from the
  // table says 'search.empty'. Without narrowing, the kind is not consulted.
  const text = isNarrowed ? strings(texts[filter] ?? 'search.empty') : strings('profile.empty')
  return <EmptyContentBlock text={text} onPress={onPress} />
})
