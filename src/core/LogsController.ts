import { makeAutoObservable } from 'mobx'

export class LogsController {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  saveLog(_name: string, _group: string, _step: string, _details: string): void {}
  serialize(): unknown[] {
    return []
  }
  load(_saved: unknown): void {}
  clear(): void {}
  sendRemainLogs(): void {}
}
