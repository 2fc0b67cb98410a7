import type { Api, CallOptions } from '../api/Api'
import { ApiError } from '../api/ApiError'
import type { Requests } from '../api/requests'
import type { ModalRenderers } from '../components/modals/ModalRenderers'
import { Application } from './Application'
import { appProvider } from './appProvider'
import { type IFs, Storage } from './Storage'

type Answers = { [Name in keyof Requests]?: unknown }

/** As the client does when the user changes something. */
const isStart = (name: keyof Requests) => !/^(get|sendCallNotification)/.test(name)

/** A failed request: without a status no answer came. */
export const failure = (httpStatus?: number): ApiError =>
  Object.assign(new ApiError('NetworkError', 'refused'), { httpStatus })

/**
 * The real facade with all its stores, before a server that answers what a test writes down: a record, a
 * failure, or a function of the parameters. Other requests are never answered.
 */
export const startApplication = (answers: Answers = {}) => {
  const app = new Application()
  appProvider.setApplication(app)
  app.storage = new Storage({ saveJsonFile: async () => {} } as unknown as IFs)
  app.modalRenderers = new Proxy({}, { get: () => () => () => null }) as ModalRenderers
  const sent: [name: string, params: unknown][] = []
  const answer = async (name: keyof Requests, params: unknown): Promise<unknown> => {
    sent.push([name, params])
    if (isStart(name)) app.model.snacksCtrl.hidePassing()
    if (!(name in answers)) return new Promise(() => {})
    const written = answers[name]
    const value = typeof written === 'function' ? await written(params) : written
    if (value instanceof Error) throw Object.assign(value, { apiHandler: name })
    return value
  }
  app.api = {
    get now() {
      return Date.now()
    },
    call: (name: keyof Requests, params: unknown, options?: CallOptions) =>
      options?.token ? answer(name, params) : app.epoch.guard(answer(name, params)),
  } as unknown as Api
  return { app, model: app.model, answers, sent }
}
