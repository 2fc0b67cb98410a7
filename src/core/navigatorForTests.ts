/*
 * Runs a navigation stack on plain state: an action goes through the router, the result is
 * completed and stored, and then `onChange` is told. `startNavigator` offers this as a
 * `NavigationHandle`, and `withNavigator` puts the handle into `model.appCtrl`, so that the
 * application and the test work on the same stack.
 */
import { CommonActions, StackRouter } from '@react-navigation/routers'
import type { AppController } from './AppController'
import { AppScreens } from './AppScreens'
import type { startApplication } from './applicationForTests'
import type { NavigationHandle } from './NavigationHandle'
import { entryId, unsavedStays } from './navigationRules'

/**
 * The order counts: without an initial route name the stack starts with the first of these.
 */
const routeNames = Object.values(AppScreens)

/** The library's own stack with our rules, without views. `onChange` runs whenever it shows something else. */
export const startNavigator = (onChange = () => {}) => {
  const original = StackRouter({})
  const router = { ...original, ...unsavedStays.UNSTABLE_router(original) }
  const options = {
    routeNames,
    routeParamList: {},
    routeGetIdList: Object.fromEntries(routeNames.map(name => [name, entryId])),
  }
  let state = router.getInitialState(options)
  // Also takes an incomplete state. The new one is stored before `onChange` runs, so a listener
  // already reads the new route.
  const turnTo = (next: Parameters<typeof router.getRehydratedState>[0]) => {
    state = router.getRehydratedState(next, options)
    onChange()
  }
  const dispatch = (action: Parameters<typeof router.getStateForAction>[1]) => {
    const next = router.getStateForAction(state, action, options)
    // Null means that the action changes nothing, such as going back from the only entry;
    // `onChange` stays silent.
    if (next) turnTo(next)
  }
  const navigation: NavigationHandle = {
    isReady: () => true,
    navigate: (name, params, how) => dispatch(CommonActions.navigate(name, params, how)),
    goBack: () => dispatch(CommonActions.goBack()),
    canGoBack: () => state.routes.length > 1,
    getCurrentRoute: () => state.routes[state.index],
    dispatch,
    getRootState: () => state,
    resetRoot: turnTo,
  }
  return { navigation, entries: () => state.routes }
}

/** Gives an application such a stack, with the container of tabs at its bottom. */
export const withNavigator = ({ app, model }: Pick<ReturnType<typeof startApplication>, 'app' | 'model'>) => {
  // The initial state does not call this, so `followScreens` cannot run before `appCtrl` is set
  // below.
  const navigator = startNavigator(() => app.followScreens())
  const { navigation } = navigator
  model.appCtrl = {
    navigation,
    // A getter, since a plain property would keep the route of the start.
    get currentRoute() {
      return navigation.getCurrentRoute()
    },
    get currentScreen() {
      const { name, params } = navigation.getCurrentRoute() ?? {}
      // The tab goes before the route: `BottomBar` with `screen: 'Space'` gives `Space`.
      return (params as { screen?: string } | undefined)?.screen ?? name
    },
    visitSystemScreen: open => open(),
    destroy() {},
  } as AppController
  return navigator
}
