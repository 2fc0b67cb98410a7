import { makeAutoObservable } from 'mobx'

export class CallPermissionService {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }
}
