import { appProvider } from '../../core/appProvider'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import type { SpacesFilteredList } from '../../models/spaces/SpacesFilteredList'
import { strings } from '../../translations'

/** Nobody can be near as long as it is not known where the user is. */
export const SpacesNoGeolocationBlock = ({ list }: { list: SpacesFilteredList }) => {
  const { findUser, loadInitialSpaces } = appProvider.application
  const reason = strings('common.spaces.permission_denied')
  const refresh = async () => {
    if ((await findUser(reason))?.defined) await loadInitialSpaces(list)
  }
  return <RetryBlock text={reason} onPress={refresh} />
}
