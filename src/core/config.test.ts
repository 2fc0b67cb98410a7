/*
 * Builds the configuration anew for each case and compares the addresses, legal pages and required
 * settings it yields. Its constants are worked out while the modules load, so a case stubs
 * variables and globals first and imports afterwards, through `build`. A module that is already
 * loaded would come back with the values of an earlier build; hence the registry is emptied before
 * each test, and again between two builds in one test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => void vi.resetModules())
afterEach(() => {
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
})

/**
 * Stubs of an earlier build in the same test stay in force: a second call adds to them.
 */
const build = async (settings: Record<string, string>) => {
  for (const [name, value] of Object.entries(settings)) vi.stubEnv(`EXPO_PUBLIC_${name}`, value)
  return { ...(await import('./config')), ...(await import('./settings')) }
}
const hosts = { CORE_API_HOST: 'core.test', SERVICES_HOST: 'services.test', WEB_CHAT_HOST: 'chat.test' }

// Staging differs from production by port 10001 at the chat's host. Without an environment the
// hosts become folders of the local backend.
test.each([
  {
    settings: {},
    core: 'http://localhost:4010/core/api/v1',
    chat: 'http://localhost:4010/chat/ui',
    channel: 'ws://localhost:4010/core/socket',
  },
  {
    settings: { APP_ENVIRONMENT: 'production', ...hosts },
    core: 'https://core.test/api/v1',
    chat: 'https://chat.test/ui',
    channel: 'wss://core.test/socket',
  },
  {
    settings: { APP_ENVIRONMENT: 'staging', ...hosts },
    core: 'https://core.test/api/v1',
    chat: 'https://chat.test:10001/ui',
    channel: 'wss://core.test/socket',
  },
])('the addresses of a build with $settings', async ({ settings, core, chat, channel }) => {
  const { API_DOMAIN_URL_BY_TYPE, TINODE_CHATS_URL, CHANNEL_URL } = await build(settings)
  expect([API_DOMAIN_URL_BY_TYPE.v1, TINODE_CHATS_URL, CHANNEL_URL]).toEqual([core, chat, channel])
})

test.each([
  { address: '?backend=4123', url: 'http://localhost:4123/core' },
  { address: '?backend=4123@elsewhere.test', url: 'http://localhost:4010/core' },
])('a page with $address', async ({ address, url }) => {
  vi.stubGlobal('location', { search: address })
  expect((await build({})).ELIXIR_API_URL).toBe(url)
})

test.each([
  { language: 'ar-EG', page: 'ar' },
  { language: 'zh', page: 'en' },
  { language: 'tr', page: 'en' },
])('the legal pages for $language', async ({ language, page }) => {
  vi.stubGlobal('navigator', { languages: [language] })
  const { LICENSE_URL, PRIVACY_POLICY_URL } = await build({})
  expect(LICENSE_URL).toMatch(new RegExp(`/license_agreement_${page}$`))
  expect(PRIVACY_POLICY_URL).toMatch(new RegExp(`/privacy_policy_${page}$`))
})

test('a build for users stops without a setting, and says which', async () => {
  expect((await build({})).requireSettings).not.toThrow()
  vi.resetModules()
  const { requireSettings } = await build({ APP_ENVIRONMENT: 'production', ...hosts })
  // With a text, `toThrow` searches the message: the setting that is absent must be named, and one
  // from `hosts` must not.
  expect(requireSettings).toThrow('EXPO_PUBLIC_BASIC_AUTH')
  expect(requireSettings).not.toThrow('EXPO_PUBLIC_CORE_API_HOST')
  vi.resetModules()
  expect((await build({ APP_ENVIRONMENT: 'prod' })).requireSettings).toThrow('is "prod"')
})

test('only a development build may leave its environment unsaid', async () => {
  const { requireSettings } = await build({ APP_ENVIRONMENT: '' })
  expect(requireSettings).not.toThrow()
  // Stubbed after the import, and still the answer must change: NODE_ENV is read at the call.
  vi.stubEnv('NODE_ENV', 'production')
  expect(requireSettings).toThrow('EXPO_PUBLIC_APP_ENVIRONMENT')
  vi.resetModules()
  const local = await build({ APP_ENVIRONMENT: 'development' })
  expect(local.requireSettings).not.toThrow()
  expect(local.ELIXIR_API_URL).toBe('http://localhost:4010/core')
})

test('a calls service in another place', async () => {
  expect((await build({})).CONNECTY_CUBE_CONFIG).toMatchObject({
    url: 'http://localhost:4010/calls',
    lineUrl: 'ws://localhost:4010/calls/chat',
    iceServers: [],
  })
  vi.resetModules()
  // Commas part the servers and blanks their fields, so the second entry yields a username and a
  // credential, the first neither.
  const { CONNECTY_CUBE_CONFIG } = await build({
    APP_ENVIRONMENT: 'production',
    CONNECTY_CUBE_HOST: 'calls.test',
    CONNECTY_CUBE_ICE_SERVERS: 'stun:a.test, turn:b.test:3478 name password',
  })
  expect(CONNECTY_CUBE_CONFIG).toMatchObject({
    url: 'https://calls.test',
    lineUrl: 'wss://calls.test/chat',
    iceServers: [
      { urls: 'stun:a.test' },
      { urls: 'turn:b.test:3478', username: 'name', credential: 'password' },
    ],
  })
})
