import { credentials } from '../platform/credentials'
import { startApplication } from './applicationForTests'
import type { NavigationHandle } from './NavigationHandle'
import type { IFs } from './Storage'

type Screen = [name: string, params?: object]

/** Tells the name of the screen that a navigation shows, also inside the tab container. */
const shown = ([name, params]: Screen): string => (params as { screen?: string } | undefined)?.screen ?? name

/** What the screen itself is told. */
const inner = ([, params]: Screen): object | undefined =>
  (params as { params?: object } | undefined)?.params ?? params

/** What the last run left for this one: its files, and the tokens in the credential store. */
interface Remains {
  state?: object
  accessToken?: string
}

export const SIGNED_IN: Remains = {
  state: { installTime: 1, session: {}, profile: { id: '7', verified: true, profile_space_id: '70' } },
  accessToken: 'token',
}

/** Signed in, and still to sign up. */
export const NEWCOMER: Remains = {
  ...SIGNED_IN,
  state: { ...SIGNED_IN.state, profile: { id: '8', verified: false } },
}

/** The facade after `bootstrap`, with files in memory and a navigator that writes down where it was sent. */
export const bootstrapApplication = async (
  { state, accessToken = '' }: Remains = {},
  answers: Parameters<typeof startApplication>[0] = {},
) => {
  await credentials.set('accessToken', accessToken)
  const {
    app,
    model,
    sent,
    answers: given,
  } = startApplication({
    getSpacesBySection: [],
    getMySpaces: [],
    getUserComplaints: [],
    getSpaceJoinRequests: [],
    ...answers,
  })
  const written: [file: string, content: unknown][] = []
  const aside: string[] = []
  const fs: IFs = {
    ApplicationDataDir: '/data',
    saveJsonFile: async (path, value) => void written.push([path, structuredClone(value)]),
    loadJsonFile: async path => (path.endsWith('appData.json') ? state : undefined),
    setAside: async path => void aside.push(path),
    forgetAside: async path => void aside.splice(0, Infinity, ...aside.filter(other => other !== path)),
  }
  const history: Screen[] = []
  const navigator: NavigationHandle = {
    isReady: () => model.navigationIsReady,
    navigate: (name, params) => {
      // The viewer of stories changes its highlight in place.
      if (name === 'StoryView' && history.at(-1)?.[0] === name) history.pop()
      history.push([name, params])
    },
    goBack: () => void history.pop(),
    canGoBack: () => history.length > 1,
    getCurrentRoute: () => {
      const last = history.at(-1)
      return last && { name: shown(last), params: inner(last) }
    },
    dispatch() {},
    getRootState: () => ({
      routes: history.map(([name, params], at) => ({ key: `${name} ${at}`, name, params })),
    }),
    resetRoot: ({ routes }) => void history.splice(0, Infinity, ...routes.map(({ name }): Screen => [name])),
  }
  const lines: unknown[][] = []
  const line = (...values: unknown[]) => void lines.push(values)
  const api = Object.assign(app.api, { setErrorHandler() {} })
  app.bootstrap({
    fs,
    api,
    navigation: { current: navigator },
    modals: app.modalRenderers,
    console: { log: line, info: line, warn: line, error: line },
  })
  return {
    app,
    model,
    sent,
    answers: given,
    written,
    aside,
    lines,
    history,
    screens: () => history.map(shown),
  }
}
