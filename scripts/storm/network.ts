/*
 * Spoils the network of a played phone in one named way, and makes it good again. Most ways are
 * rules that the backend gets; thin answers come from routes in the page, and being gone is a
 * state of its browser context. All of them outlast the call that sets them, so clearUp comes
 * before the next one, or they would add up.
 */
import type { Route } from '@playwright/test'
import { Chance } from '../../backend/seed/chance.ts'
import type { Person } from './Person.ts'

type Network = Pick<Person, 'page' | 'backend'>

const ruled =
  (rule: object) =>
  async ({ backend }: Network): Promise<void> =>
    backend.control('rules', { path: '/*', times: 0, ...rule })

/**
 * Apart from the chance of a storm: answers come in no fixed order, and drawing for them there
 * would shift the steps that a seed gives.
 */
const chance = new Chance(1)

/** An answer as a service may give it too: with less in its lists, and without some of what it may leave out. */
const thinned = (value: unknown): unknown => {
  if (Array.isArray(value)) return chance.is(0.2) ? [] : value.map(thinned)
  if (typeof value !== 'object' || !value) return value
  // What ends in `_id` or `token` stays, as does `id` itself; of the rest about one in ten goes.
  const members = Object.entries(value).filter(([name]) => /(^|_)id$|token$/.test(name) || chance.is(0.9))
  return Object.fromEntries(members.map(([name, member]) => [name, thinned(member)]))
}

const thin = async (route: Route): Promise<void> => {
  const response = await route.fetch()
  const json = await response.json().catch(() => undefined)
  if (!json?.data) return route.fulfill({ response })
  await route.fulfill({ response, json: { ...json, data: thinned(json.data) } })
}

export const networks: Record<string, (network: Network) => Promise<unknown>> = {
  slow: ruled({ delay: 1500 }),
  'slow on the way there': ruled({ hold: 1500 }),
  refusing: ruled({ status: 500, body: {} }),
  'breaking off': ruled({ drop: 'before' }),
  'breaking off after the work is done': ruled({ drop: 'after' }),
  'full of empty answers': ruled({ status: 200, body: { data: [] } }),
  'full of thin answers': ({ page, backend }) =>
    page.route(`${backend.url}/**`, route => thin(route).catch(() => route.abort().catch(() => {}))),
  gone: ({ page }) => page.context().setOffline(true),
}

/** The network is good again. */
export const clearUp = async ({ page, backend }: Network): Promise<void> => {
  await backend.control('rules', undefined, 'DELETE')
  await page.unrouteAll({ behavior: 'ignoreErrors' })
  await page.context().setOffline(false)
}
