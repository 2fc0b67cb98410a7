import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { LICENSE_URL } from '../../core/config'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import type { BackTarget } from '../chats/CreateBrandConfig'
import type { ModalMenuItem } from '../kit/ModalMenuItem'
import { getSpaceViewMenuItems } from './getSpaceViewMenuItems'
import type { Space } from './Space'

/** The menu of a space in the list of the user's own. Whoever runs a blocked one can ask why it is blocked. */
export const getMySpaceMenuItems = (space: Space, backTo: BackTarget): ModalMenuItem[] => {
  if (!space.isBanned || !space.hasAdminRules) return getSpaceViewMenuItems(space, { backTo, fromList: true })
  const { navigateToSupport, modal } = appProvider.application
  return [
    {
      title: strings('common.terms.short'),
      onPress() {
        void checkUrlAndOpen(LICENSE_URL)
        modal.hide()
      },
    },
    {
      title: strings('common.support.short'),
      onPress() {
        navigateToSupport({ backTo: AppScreens.Space, backToParams: { item: space.serialize() } })
        modal.hide()
      },
    },
  ]
}
