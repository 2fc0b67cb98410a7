import { operations } from './operations'

/** A tutorial tour covers the screen, so a message during it is dropped. A notice that lasts shows after it. */
export const snacksOperations = operations({
  showSnackMessage(text: string): void {
    if (!this.model.tour.isActive) this.model.snacksCtrl.show(text)
  },

  /** Answers a tap, and so does not wait. */
  showSnackMessageAlways(text: string): void {
    this.model.snacksCtrl.hidePassing()
    this.model.snacksCtrl.showAlways(text)
  },

  showSnackMessageWithCloseIcon(text: string): void {
    if (!this.model.tour.isActive) this.model.snacksCtrl.showWithCloseIcon(text)
  },

  showSnackMessageWithOk(text: string): void {
    if (!this.model.tour.isActive) this.model.snacksCtrl.showWithOk(text)
  },
})
