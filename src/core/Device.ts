import { makeAutoObservable } from 'mobx'

/** This installation, as the services that push to it know it. */
export class Device {
  udid = ''

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }
}
