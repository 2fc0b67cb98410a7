/*
 * Runs the application against a local backend: it signs in with a one-time code, calls a series
 * of loading methods, then starts a second application and checks that the session is authorized
 * again. The calls in between only print their outcome. At the end it times the creation of
 * `Space` objects from one serialized record, which is printed as well.
 */
import { expect, test, vi } from 'vitest'
import { startBackend } from '../backend/index.ts'
import { setI18nConfig } from './translations'

test('real', async () => {
  // Port 0 lets the system choose a free port, so the address is known only from the result.
  const { url, stop } = await startBackend({ port: 0 })
  // Set before the dynamic imports below, so that modules which read it while loading find the
  // address of this backend.
  vi.stubEnv('EXPO_PUBLIC_LOCAL_BACKEND', url)
  setI18nConfig(['en'])
  const { Application } = await import('./core/Application')
  const { appProvider } = await import('./core/appProvider')
  const { Api } = await import('./api/Api')
  const { Fs } = await import('./core/Fs')
  const start = () => {
    const app = new Application()
    appProvider.setApplication(app)
    app.bootstrap({ fs: new Fs(), navigation: { current: null } as never, api: new Api(), modals: {} as never, console })
    return app
  }
  let app = start()
  await new Promise(r => setTimeout(r, 300))
  // The order matters: the answer to this call is stored in the session first, because the check
  // of the code sends the session's `uuid` back.
  const code = await app.api.call('requestOtp', { login: '+12025550101' })
  app.model.session.setFromApi(code)
  app.model.session.setTokens(await app.api.call('checkOtp', { uuid: app.model.session.uuid, password: '1234' }))
  app.model.geoPosition.setPosition({ latitude: 60.17, longitude: 24.94 })
  await app.getProfile()
  await new Promise(r => setTimeout(r, 1500))
  const m = app.model
  console.log('profile', m.profile.firstName, m.profile.profileSpaceId, m.profile.space?.name, m.profile.cash.balance)
  // A rejected call is printed as FAILED and the run goes on. An error thrown before `run` returns
  // its promise is not turned into a printout and fails the test.
  const probe = async (name: string, run: () => Promise<unknown>) => console.log(name, await run().then(() => 'ok', e => 'FAILED ' + e.message))
  await probe('initial', () => app.loadInitialSpaces(m.spacesList))
  await probe('my', () => app.getAllMySpaces())
  await probe('fav', () => app.getMyFavoriteSpaces())
  await probe('top', () => app.getInterestingSpaces())
  await probe('topP', () => app.getInterestingProfiles())
  await probe('join', () => app.getSpaceJoinRequests())
  await probe('complaints', () => app.getUserComplaints())
  await probe('ads', () => app.loadSpacesAdsStories())
  await probe('contacts', () => m.contactsController.init())
  // Sends the opposite of the current setting, so the value printed below should differ from the
  // one before.
  await probe('visible', () => app.changeVisibility({ enabled: !m.profile.isVisibleInMap }))
  console.log(m.spacesList.list.ids.length, m.mySpacesList.ids.length, m.myFavoriteSpaces.ids.length, m.topSpacesList.ids.length, m.topProfilesList.ids.length, m.spaceJoinRequests.count, m.complaints.byId.size, m.ads.byId.size, m.contactsController.registeredContacts.length, m.profile.isVisibleInMap, m.snacksCtrl.message)
  await new Promise(r => setTimeout(r, 1200))
  // Nothing signs this second instance in, so an authorized session has to come from what the
  // first one left behind. `m` still points to the first model.
  app = start()
  await new Promise(r => setTimeout(r, 800))
  console.log('restored', app.model.session.isAuthorized, app.model.profile.firstName, app.model.profile.getStreamToken, app.model.spaces.ids.length)
  expect(app.model.session.isAuthorized).toBe(true)
  const { Space } = await import('./models/spaces/Space')
  // Needs at least one space in the first model's list; with none, `serialize` is called on
  // undefined and throws.
  const record = m.spacesList.list.list[0]!.serialize()
  // Two sizes show how the time grows: five times the objects should take about five times as long
  // if the cost of each is constant.
  for (const n of [200, 1000]) {
    const t = performance.now()
    for (let i = 0; i < n; i++) new Space(record)
    console.log(n, 'spaces', performance.now() - t, 'ms')
  }
  app.dispose()
  await stop()
}, 30000)
