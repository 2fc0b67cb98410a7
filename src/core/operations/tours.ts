import { AppScreens } from '../AppScreens'
import { operations } from './operations'

export const toursOperations = operations({
  navigateToTutorials(): void {
    this.navigateToTab(AppScreens.Tutorials, undefined, AppScreens.Tutorials)
  },
})
