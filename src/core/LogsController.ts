import { makeAutoObservable, observableShallow } from 'mobx'
import { list, record, text } from '../api/records/shape'
import { currentTime } from '../utils/currentTime'
import { appProvider } from './appProvider'
import { unattended } from './operations/operations'

const LogRecord = record({ name: text, group: text, step: text, details: text, time: text })
export type LogRecord = NonNullable<ReturnType<typeof LogRecord>>

const MOST_RECORDS = 200
const MOST_DETAILS = 2000

/** Callers leave credentials out; what slips into the text of an error is cut here. */
const withoutCredentials = (details: string): string =>
  details
    .replace(/("[^"]*(?:token|password|secret|credential|authorization)[^"]*"\s*:\s*)"[^"]*"/gi, '$1"…"')
    .replace(/\b(Bearer|Basic)\s+[^\s"']+/gi, '$1 …')

/** What went on in flows that are hard to follow from afar, kept until the logger service has it. */
export class LogsController {
  requests: LogRecord[] = []

  constructor() {
    makeAutoObservable(this, { requests: observableShallow }, { autoBind: true })
  }

  saveLog(name: string, group: string, step: string, details: string): void {
    const entry = {
      name,
      group,
      step,
      details: withoutCredentials(details).slice(0, MOST_DETAILS),
      time: new Date(currentTime()).toISOString(),
    }
    this.requests = [...this.requests, entry].slice(-MOST_RECORDS)
  }

  saveFailure(name: string, group: string, step: string, error: unknown): void {
    this.saveLog(name, group, step, JSON.stringify({ message: String(error), ...Object(error) }))
  }

  serialize(): LogRecord[] {
    return this.requests.slice()
  }

  load(saved: unknown): void {
    this.requests = [...(list(LogRecord)(saved) ?? []), ...this.requests].slice(-MOST_RECORDS)
  }

  /** What the logger service has taken is not sent again. */
  sendRemainLogs(): void {
    const { requests } = this
    if (requests.length)
      unattended(appProvider.application.sendLogs(this.serialize()).then(() => this.forget(requests)))
  }

  /** After a sign-in that goes wrong on some phones. Only a signed-in user's log is taken. */
  checkAndMaybeSendLogs(): void {
    if (appProvider.application.model.session.isAuthorized) this.sendRemainLogs()
  }

  private forget(sent: readonly LogRecord[]): void {
    this.requests = this.requests.filter(entry => !sent.includes(entry))
  }

  clear(): void {
    this.requests = []
  }
}
