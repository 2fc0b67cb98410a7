/*
 * Opens the page of the space named in the route and draws its tabs, with a subscription modal and
 * the call variants beside them. All three work on the same page object. Going back can also run
 * an action that the opener passed in the route.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { usePlaysInView } from '../../components/feed/media/usePlaysInView'
import { CallVariants } from '../../components/spacePage/CallVariants'
import { SpaceTabsBlock } from '../../components/spacePage/SpaceTabsBlock'
import { SubscribeFromModal } from '../../components/spacePage/SubscribeFromModal'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { Screen } from '../../elements/Screen'
import type { ActiveTabs } from '../../models/enumerations'
import type { SheetReference } from '../../models/spaces/SheetReference'
import { Theme } from '../../utils/theme'

interface SpaceParams {
  spaceId: string
  activeTab?: ActiveTabs
  /** Runs after the way back. */
  action?: () => void
}

/** The page of a place, or of another person. */
export const SpaceScreen = observer(() => {
  const { spaceId, activeTab, action } = useRoute().params as SpaceParams
  const { model, navigateBack } = appProvider.application
  // The page is looked up again only when the id or the model changes, not at every redraw.
  const page = useMemo(() => model.spacePages.open(spaceId), [model, spaceId])
  // Made once and kept for the life of the screen, so the tabs and the call variants hold the same
  // object. A new one at each draw would part them.
  const [callVariantRef] = useState<SheetReference>(() => ({ current: null }))
  usePlaysInView(page.newsList)
  const goBack = () => {
    navigateBack()
    // Runs right after navigateBack was called, without waiting for a transition to end.
    action?.()
  }
  return (
    <Screen style={{ backgroundColor: Theme.lightBlueBgColor }}>
      <SpaceTabsBlock
        page={page}
        activeTab={activeTab}
        backTo={AppScreens.Space}
        onBackPress={goBack}
        callVariantRef={callVariantRef}
      />
      <SubscribeFromModal space={page.space} />
      <CallVariants space={page.space} callVariantRef={callVariantRef} />
    </Screen>
  )
})
