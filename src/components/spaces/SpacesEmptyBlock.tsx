import type { SpacesFilteredList } from '../../models/spaces/SpacesFilteredList'

export const SpacesEmptyBlock = (_: { list: SpacesFilteredList; onPress?: () => void }) => null
