import { appProvider } from '../../core/appProvider'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import type { SpacesFilteredList } from '../../models/spaces/SpacesFilteredList'
import { strings } from '../../translations'

/** Nobody can be near as long as it is not known where the user is. */
export const SpacesNoGeolocationBlock = ({ list }: { list: SpacesFilteredList }) => {
  const { model, loadInitialSpaces } = appProvider.application
  const refresh = async () => {
    const position = await model.geoPosition.requestGeoposition()
    if (position?.defined) await loadInitialSpaces(list)
  }
  return <RetryBlock text={strings('common.spaces.permission_denied')} onPress={refresh} />
}
