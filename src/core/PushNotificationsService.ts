import type { Root } from './Root'

export class PushNotificationsService {
  readonly model: Root

  constructor(model: Root) {
    this.model = model
  }

  init(): void {
    this.model.processInitialAppMessage()
  }
}
