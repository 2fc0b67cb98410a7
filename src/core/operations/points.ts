import { operations } from './operations'

export const pointsOperations = operations({
  showPointsInfoModal(): void {
    this.modal.show(this.modalRenderers.pointsInfoModal(this.modal))
  },

  showWelcomePointsModal(): void {
    this.modal.show(this.modalRenderers.welcomePointsModal(this.modal))
  },
})
