import type { Wire } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'

export const HERE = { latitude: 60, longitude: 24 }

export const later = <T>(value: T, milliseconds: number): Promise<T> =>
  new Promise(resolve => setTimeout(resolve, milliseconds, value))

/** A server that knows so many spaces and gives them page by page. It never ends a list without a cursor. */
export const townOf = (count: number) => {
  const town = { count }
  const answer = ({ limit = Infinity, after }: Wire.SpacesRequestParams) => {
    const start = Number(after || 0)
    const end = Math.min(start + limit, town.count)
    const data = Array.from({ length: end - start }, (_, at) => ({
      id: `${start + at + 1}`,
      lat: HERE.latitude,
      lng: HERE.longitude,
    }))
    return { data, page: { cursor: `${end}` } }
  }
  return Object.assign(town, { answer })
}

/** A signed-in user who knows where they are and looks at the list of spaces. */
export const startInTown = (answers: Parameters<typeof startApplication>[0] = {}) => {
  const started = startApplication({ getUserComplaints: [], getAdvertisingStories: [], ...answers })
  const { model, sent } = started
  model.session.setTokens({ access_token: 'token', refresh_token: '' })
  model.geoPosition.setPosition(HERE)
  model.spacesScreenCtrl.activateReloadTimerInPaginatedList()
  /** What the server has been asked for since the last look. */
  const asked = () =>
    sent
      .splice(0)
      .filter(([name]) => name === 'getSpaces' || name === 'searchSpaces')
      .map(([name, params]) => ({ name, ...(params as Wire.SpacesRequestParams) }))
  return { ...started, asked }
}
