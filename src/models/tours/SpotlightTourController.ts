import { makeAutoObservable, observable } from 'mobx'
import type { RefObject } from 'react'
import type { HostInstance } from 'react-native'
import { number } from '../../api/records/shape'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { isAlertShown } from '../../platform/alert'
import { type TourRoute, type TourStep, tutorialTours } from './tutorialTours'

/** Under which name the state file remembers the tour of a tab. */
const savedNames: Record<TourRoute, string> = {
  [AppScreens.Spaces]: 'spaces_tour_done',
  [AppScreens.MyNews]: 'news_tour_done',
  [AppScreens.Channels]: 'channel_tour_done',
  [AppScreens.CommunityScreen]: 'community_tour_done',
  [AppScreens.SpaceProfileScreen]: 'profile_tour_done',
}
const routes = Object.entries(savedNames) as [TourRoute, string][]

type View = RefObject<HostInstance | null>

/** The tours that explain the tabs, each shown once on this device. */
export class SpotlightTourController {
  /** The tour that runs. */
  route?: TourRoute = undefined
  currentStepIndex = 0
  /** Where the user has asked for it, and comes back to at its end. */
  private startedFrom?: string = undefined
  /** How many steps of each tour were seen; a tour with none shows again. */
  readonly countViewedTours = observable.map<TourRoute, number>(routes.map(([route]) => [route, 0]))
  /** What the steps point at. A screen may be open twice, and then the newest lies on top. */
  private readonly views: { keyStep: string; view: View }[] = []

  constructor() {
    makeAutoObservable<this, 'views'>(this, { views: false }, { autoBind: true })
  }

  get steps(): readonly TourStep[] {
    return this.route ? tutorialTours[this.route] : []
  }

  get currentStep(): TourStep | undefined {
    return this.steps[this.currentStepIndex]
  }

  get currentStepKey(): string {
    return this.route ? `${this.route}-${this.currentStepIndex}` : ''
  }

  /**
   * Whether a step shows. It waits while something else lies over the screen, until a call has ended, and for a user
   * who has left the application: steps go on by themselves.
   */
  get isActive(): boolean {
    if (!this.route) return false
    const { model, modal } = appProvider.application
    if (model.appCtrl?.isAppInActiveStatus === false) return false
    const { isPresentIncomingCallModal, isBarShown } = model.callServiceController
    return !modal.isVisible && !isAlertShown() && !isPresentIncomingCallModal && !isBarShown
  }

  /** What the current step points at, once it is there. */
  findSpotlightView(): HostInstance | null | undefined {
    return this.views.findLast(({ keyStep }) => keyStep === this.currentStepKey)?.view.current
  }

  /** The result takes it back. */
  addSpotlightView(keyStep: string, view: View): () => void {
    const added = { keyStep, view }
    this.views.push(added)
    return () => void this.views.splice(this.views.indexOf(added), 1)
  }

  /** A tab that comes into sight starts its tour, unless that was seen. Any other screen ends the one that runs. */
  followScreen(screen?: string): void {
    const { route } = this
    if (route && this.steps.some(step => (step.screen ?? route) === screen)) return
    this.clear()
    const begun = routes.find(([name]) => name === screen)?.[0]
    if (begun && !this.isViewedTour(begun)) this.startTour(begun)
  }

  startTour(route: TourRoute): void {
    this.clear()
    this.route = route
  }

  onNext(): void {
    const { steps, currentStepIndex: left } = this
    const app = appProvider.application
    if (left < steps.length - 1) steps[left]?.onNext?.(app)
    const next = steps.findIndex((step, at) => at > left && !step.isLeftOut?.(app))
    if (next < 0) this.completeTour()
    else this.currentStepIndex = next
  }

  onPrevious(): void {
    const { steps, currentStepIndex: left } = this
    const app = appProvider.application
    const previous = steps.findLastIndex((step, at) => at < left && !step.isLeftOut?.(app))
    if (previous < 0) return
    steps[left]?.onPrevious?.(app)
    this.currentStepIndex = previous
  }

  /** Whoever closes a tour has seen enough of it. */
  onClose(): void {
    this.completeTour()
  }

  completeTour(): void {
    const { route, startedFrom } = this
    if (!route) return
    this.countViewedTours.set(route, this.steps.length)
    this.clear()
    if (startedFrom) appProvider.application.returnTo(startedFrom)
  }

  /** Shows a tour once more. Open its tab after that. */
  replayTour(route: TourRoute): void {
    this.countViewedTours.set(route, 0)
    this.startTour(route)
    this.startedFrom = appProvider.application.place
  }

  isViewedTour(route: TourRoute): boolean {
    return Boolean(this.countViewedTours.get(route))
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
    this.currentStepIndex = 0
    this.startedFrom = undefined
  }
}
