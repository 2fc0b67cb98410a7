/*
 * Draws one of two steps for the form in the route. A `BrandAmbassadorForm` at `SelectBrand` shows
 * the list of brands; any other form or step shows the common header and view, which send the form
 * together with `backTo` and `onCreate`.
 */
import { observer } from 'mobx-react-lite'
import { BrandListView } from '../../components/chats/BrandListView'
import { SpaceOrBrandJoinRequestHeader } from '../../components/chats/SpaceOrBrandJoinRequestHeader'
import { SpaceOrBrandJoinRequestView } from '../../components/chats/SpaceOrBrandJoinRequestView'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { BrandAmbassadorForm, BrandAmbassadorRequestStep } from '../../models/chats/BrandAmbassadorForm'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import { GetStreamChannelType } from '../../models/chats/chatKinds'
import type { RequestForm } from '../../models/chats/RequestForm'
import { strings } from '../../translations'

interface Props {
  route: { params: { form: RequestForm; backTo?: BackTarget; onCreate?: () => void } }
}

/** Where a request of any kind begins. */
export const RequestFormScreen = observer(({ route }: Props) => {
  const { form, backTo, onCreate } = route.params
  const { navigateBack, sendRequestForm, showBrandsListModal, model } = appProvider.application
  // The class is checked first, since `step` and `list` are read from that class. Picking a brand
  // does not navigate: it calls `setBrandId`, and this observer draws the other view once the step
  // has changed. The back button here leaves the whole screen.
  if (form instanceof BrandAmbassadorForm && form.step === BrandAmbassadorRequestStep.SelectBrand)
    return (
      <Screen>
        <ScreenHeader
          left={{ icon: 'back', onPress: () => navigateBack() }}
          title={strings('brand.choose')}
        />
        <BrandListView list={form.list} onPress={({ id }) => form.setBrandId(id)} />
      </Screen>
    )
  // The header gets its own way back only if `backTo` names the Spaces screen, and that one opens
  // the list of brands. In all other cases `onBack` is undefined.
  return (
    <Screen>
      <SpaceOrBrandJoinRequestHeader
        form={form}
        isAdministrationRequest={form.chatType === GetStreamChannelType.SpaceAdministration}
        onBack={
          backTo?.screen === AppScreens.Spaces ? () => showBrandsListModal(model.spacesFilters) : undefined
        }
      />
      <SpaceOrBrandJoinRequestView form={form} onSend={() => sendRequestForm(form, { backTo, onCreate })} />
    </Screen>
  )
})
