/*
 * Opens the tutorials, and replays a tour by telling the model's tour of the route first and then
 * opening the tab that the route names.
 */
import type { TourRoute } from '../../models/tours/tutorialTours'
import { AppScreens } from '../AppScreens'
import { operations } from './operations'

export const toursOperations = operations({
  navigateToTutorials(): void {
    this.navigateToTab(AppScreens.Tutorials, undefined, AppScreens.Tutorials)
  },

  /** Its end leads back here. */
  replayTour(route: TourRoute): void {
    this.model.tour.replayTour(route)
    // The methods listed bare are called off this table, so they have to carry their own this.
    const open = {
      [AppScreens.Spaces]: this.navigateToSpaces,
      [AppScreens.MyNews]: this.navigateToNews,
      [AppScreens.Channels]: this.navigateToChatsScreen,
      [AppScreens.CommunityScreen]: this.navigateToCommunityScreen,
      [AppScreens.SpaceProfileScreen]: () => this.navigateToSpaceProfileScreen(),
    }
    open[route]()
  },
})
