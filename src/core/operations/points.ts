import { operations } from './operations'

export const pointsOperations = operations({
  /** The points that pay for advertising. */
  async getUserCash4Ads(): Promise<void> {
    this.model.profile.cash.setFromApi((await this.api.call('getUserCash4Ads')) ?? {})
  },

  showPointsInfoModal(): void {
    this.modal.show(this.modalRenderers.pointsInfoModal(this.modal))
  },

  showWelcomePointsModal(): void {
    this.modal.show(this.modalRenderers.welcomePointsModal(this.modal))
  },
})
