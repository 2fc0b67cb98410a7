/*
 * Gives the sample viewer one entry for each info sheet, opened through the application's own show
 * operations rather than by rendering the sheet directly. Every sample goes through the opening
 * helper, which wraps an action in the Opening page: the action runs on mount and again at each
 * press of the page's button. Actions that need data first put it into the shared application
 * model, so they must bear being repeated.
 */
import type { Application } from '../../core/Application'
import { AppScreens } from '../../core/AppScreens'

import type { Samples } from '../../dev/samples'
import { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Opening } from './Modals.samples'

const nothing = () => {}

/**
 * Taking the application yields the callback for the sheet, and the menu opens when that callback
 * is called, not when the sheet is shown.
 */
const chooseMedia = (app: Application) => () =>
  app.showMenuModal([{ title: strings('common.gallery.add'), onPress: nothing }])

const opening = (open: (app: Application) => void) => () => <Opening open={open} />

/**
 * Without as const the type would widen to string and no longer count as one particular kind of
 * space.
 */
const bakery = { id: '5', type: 'community', name: 'The small bakery on the corner' } as const
const page = { id: '7', type: 'self_employed', enabled: true } as const

export const samples: Samples = {
  'InfoSheet profile on the map': { full: opening(app => app.showMakeProfilePublicModal()) },
  'InfoSheet visibility': {
    full: opening(app => {
      // The profile needs its space before the sheet about it opens, so the order matters.
      // Reopening puts a fresh Space in its place.
      app.model.profile.setSpace(new Space(page))
      app.openProfileVisibleInMapModal()
    }),
  },
  'InfoSheet privacy': { full: opening(app => app.openProfilePrivacyOptions()) },
  'InfoSheet media': {
    full: opening(app => app.showMediaInfoModal(chooseMedia(app))),
    empty: opening(app => app.showMediaInfoModal(nothing, [])),
  },
  'InfoSheet attachments': {
    full: opening(app =>
      app.showMediaInfoModal(
        nothing,
        [strings('attach.description'), { icon: 'warning', title: strings('attached.cannot') }],
        { title: strings('attachments.guide'), textButton: strings('common.got_it') },
      ),
    ),
  },
  'InfoSheet media of an ad': { full: opening(app => app.showMediaHelperModal()) },
  'InfoSheet new ad': { full: opening(app => app.showAdvertisingInfoModal(nothing)) },
  'InfoSheet managed ads': { full: opening(app => app.showAdvertisingManageInfoModal()) },
  'InfoSheet figures of ads': { full: opening(app => app.showAdvertisingTotalStatsModal()) },
  'InfoSheet points': { full: opening(app => app.showPointsInfoModal()) },
  'InfoSheet welcome points': { full: opening(app => app.showWelcomePointsModal()) },
  'InfoSheet hidden': {
    full: opening(app => app.showJoinSpaceModal()),
    empty: opening(app => app.showJoinProfileModal()),
  },
  'InfoSheet invitation': {
    full: opening(app => {
      // The space is added before its page is opened by the same id, '5', so that the page can
      // refer to a space the model has been given.
      app.model.spaces.addFromApi(bakery)
      app.showInvitationModal(app.model.spacePages.open(bakery.id))
    }),
  },
  'InfoSheet brand': {
    full: opening(app => app.showCreateBrandInfo({ space: new Space(bakery) })),
    empty: opening(app => app.showCreateBrandInfo({ backTo: { screen: AppScreens.Spaces } })),
  },
  'InfoSheet update': { full: opening(app => app.showAppUpdateModal('important')) },
  'InfoSheet required update': { full: opening(app => app.showAppUpdateModal('critical')) },
}
