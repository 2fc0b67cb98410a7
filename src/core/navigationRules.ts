import type {
  NavigationAction,
  NavigationState,
  ParamListBase,
  Router,
  TabNavigationState,
} from '@react-navigation/routers'
import { AppScreens, sections } from './AppScreens'
import type { NavigationHandle, StackEntry } from './NavigationHandle'

/** Where everybody starts afresh. */
const beginnings: readonly unknown[] = [...sections, AppScreens.LoadingScreen]

/** Whether this leads back to what is open already. Parameters tell of something else to show on the same route. */
const isReturn = (name: string, params: { key?: string; screen?: string } = {}): boolean =>
  Boolean(params.key) ||
  (name === AppScreens.BottomBar ? beginnings.includes(params.screen) : Object.keys(params).length === 0)

/**
 * How the stack treats its entries. An entry opened with a `key` is found again by that key, and one that is opened
 * without parameters by its name: what lies above it is dropped, and its parameters stay unless new ones replace them.
 * Anything else opens above what the user sees, however often its route stands below, so that the way back passes all
 * of it. Only the entry on top changes in place, since a second tap means the same.
 */
export const openEntry = (
  navigation: NavigationHandle,
  name: string,
  params?: object,
  mayClose = true,
): void => {
  navigation.navigate(name, params, { pop: mayClose && isReturn(name, params), merge: true })
  if (name === AppScreens.BottomBar && params) openTab(navigation, params)
}

/**
 * A tab container only looks at its parameters when it is next drawn. Of several tabs opened in one go it
 * would remember the last alone, and until then the current route would be the old one.
 */
const openTab = (navigation: NavigationHandle, { screen, params }: { screen?: string; params?: object }) => {
  const target = navigation.getRootState()?.routes.at(-1)?.state?.key
  if (screen && target) navigation.dispatch({ type: 'NAVIGATE', payload: { name: screen, params }, target })
}

/** Where a user is. One route may be open several times, and each tab of a container is a place of its own. */
export const placeOf = ({ key, name, params, state }: StackEntry): string => {
  const tab = state
    ? state.routes?.[state.index ?? 0]?.name
    : (params as { screen?: string } | undefined)?.screen
  return [key ?? name, tab].filter(Boolean).join(' ')
}

/** Whether the place is this entry, or one of its tabs. */
export const isEntryOf = ({ key, name }: StackEntry, place: string): boolean =>
  place.split(' ')[0] === (key ?? name)

/** Closes the entry at a place that others may cover, and as many below it as make up `count`. */
export const closeEntry = (navigation: NavigationHandle, place: string | undefined, count = 1): void => {
  const state = navigation.getRootState()
  const last = state?.routes.findIndex(entry => placeOf(entry) === place) ?? -1
  if (!state || last < 1) return
  const routes = state.routes.filter((_, at) => at === 0 || at <= last - count || at > last)
  navigation.resetRoot({ ...state, index: routes.length - 1, routes })
}

/** A screen is told what it edits among its parameters. */
export const shows = (route: { params?: object } | undefined, form: object): boolean =>
  Object.values(route?.params ?? {}).includes(form)

/** What the user has begun to write or to choose on these screens. */
const unsavedOn = (routes: readonly { params?: object }[]): object[] =>
  routes.flatMap(({ params }) => Object.values(params ?? {}).filter(value => value?.hasChanges === true))

const idsOfBegun = new WeakMap<object, string>()
let lastId = 0

const idOfBegun = (form: object): string => {
  const id = idsOfBegun.get(form) ?? `begun ${++lastId}`
  idsOfBegun.set(form, id)
  return id
}

/** The stack's `getId` option, the same for every route. What the user has begun has one screen, wherever they go on. */
export const entryId = ({ params }: { params?: object }): string | undefined => {
  const { key } = (params ?? {}) as { key?: string }
  const [form] = unsavedOn([{ params }])
  return key || (form && idOfBegun(form))
}

/**
 * Only going back closes what is being written, and asks first. Whatever opens another screen, such as a message
 * that the user taps, opens it above, and what was begun there already is brought up from below.
 */
export const unsavedStays = {
  UNSTABLE_router<State extends NavigationState, Action extends NavigationAction>(
    original: Router<State, Action>,
  ): Partial<Router<State, Action>> {
    return {
      getStateForAction(state, action, options) {
        const next = original.getStateForAction(state, action, options)
        if (!next || action.type !== 'NAVIGATE') return next
        const kept = unsavedOn(next.routes)
        const unsaved = unsavedOn(state.routes)
        if (unsaved.every(form => kept.includes(form))) return next
        const { payload } = action as { payload?: { params?: object } }
        if (payload && unsavedOn([payload]).some(form => unsaved.includes(form)))
          return original.getStateForAction(
            state,
            { ...action, payload: { ...payload, pop: false } },
            options,
          )
        // Without its id a page that is open below the form stays there too.
        return original.getStateForAction(
          state,
          { ...action, type: 'PUSH' },
          { ...options, routeGetIdList: {} },
        )
      },
    }
  },
}

type TabState = TabNavigationState<ParamListBase>

/**
 * Going back inside a tab container retraces the tabs, then leaves the container. Nothing leads back to the
 * loading screen.
 */
export const tabHistory = {
  backBehavior: 'history',
  UNSTABLE_router: <Action extends NavigationAction>(
    original: Router<TabState, Action>,
  ): Partial<Router<TabState, Action>> => ({
    getStateForAction(state, action, options) {
      const next = original.getStateForAction(state, action, options)
      const loading = state.routes.findIndex(({ name }) => name === AppScreens.LoadingScreen)
      if (!next?.history || next.index === loading) return next
      const history = next.history.filter(({ key }) => key !== state.routes[loading]?.key)
      return { ...next, history } as typeof next
    },
  }),
} as const
