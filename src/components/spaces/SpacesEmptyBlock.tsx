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

/** What a search or the filters lead to when there is nothing of the kind. */
export const SpacesEmptyBlock = observer(({ list, onPress }: SpacesEmptyBlockProps) => {
  const { filter, isTypingProcess } = list.filters
  if (list.loading || isTypingProcess) return null
  return <EmptyContentBlock text={strings(texts[filter] ?? 'search.empty')} onPress={onPress} />
})
