import { makeAutoObservable, observable } from 'mobx'
import { number } from '../../api/records/shape'
import { AppScreens } from '../../core/AppScreens'

/** Under which name the state file remembers the tour of a tab. */
const savedNames = {
  [AppScreens.Spaces]: 'spaces_tour_done',
  [AppScreens.MyNews]: 'news_tour_done',
  [AppScreens.Channels]: 'channel_tour_done',
  [AppScreens.CommunityScreen]: 'community_tour_done',
  [AppScreens.SpaceProfileScreen]: 'profile_tour_done',
} as const
type TourRoute = keyof typeof savedNames
const routes = Object.entries(savedNames) as [TourRoute, string][]

/** The tours that explain the tabs, each shown once on this device. */
export class SpotlightTourController {
  /** The tour that runs. */
  route?: TourRoute = undefined
  /** How many steps of each tour were seen; a tour with none shows again. */
  readonly countViewedTours = observable.map<TourRoute, number>(routes.map(([route]) => [route, 0]))

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get isActive(): boolean {
    return this.route !== undefined
  }

  serialize(): Record<string, number> {
    return Object.fromEntries(routes.map(([route, name]) => [name, this.countViewedTours.get(route) ?? 0]))
  }

  load(saved: unknown): void {
    if (typeof saved !== 'object' || saved === null) return
    for (const [route, name] of routes)
      this.countViewedTours.set(route, number((saved as Record<string, unknown>)[name]) ?? 0)
  }

  /** Ends a running tour. What was seen stays seen. */
  clear(): void {
    this.route = undefined
  }
}
