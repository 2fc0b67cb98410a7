/*
 * Holds server settings, referral counts and the name and picture of a social sign-in as
 * observable state. Answers may be partial: the setters for location and media keep the present
 * value where an answer brings none, while the referral setter turns missing numbers into 0.
 * Clearing puts the settings back to their defaults and forgets the rest.
 */
import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { forgetLoad } from '../../core/operations/loadInto'
import type { Root } from '../../core/Root'

const DISTANCE_FOR_UPDATE = 500
const VIDEO_DIMENSIONS: Wire.MediaDimentions = { maxWidth: 640, maxHeight: 480 }

/** What the server keeps for the user beside the profile. */
export class UserState {
  readonly model: Root
  /** How many metres the device moves before its new position counts. */
  distanceForUpdate = DISTANCE_FOR_UPDATE
  videoDimensions = VIDEO_DIMENSIONS
  /** Name and picture from a social sign-in, offered to the forms of a new profile. */
  temporaryLoginUserData?: { name: string; avatar?: string } = undefined
  communityCreated = 0
  installed = 0
  registered = 0
  /** The three numbers have come. */
  knowsReferrals = false
  /** They are on their way. */
  loading = false

  constructor(model: Root) {
    this.model = model
    // The root stays out of observation, and the methods are bound, so they can be handed on as
    // callbacks.
    makeAutoObservable(this, { model: false }, { autoBind: true })
  }

  setFromApi(state?: Wire.UserState): void {
    if (state?.location) this.setLocation(state.location)
    if (state?.media) this.setMedia(state.media)
  }

  setLocation({ distance_for_update }: NonNullable<Wire.UserState['location']>): void {
    // Zero counts as no answer here: a 0 that comes after 500 leaves 500.
    this.distanceForUpdate = distance_for_update || this.distanceForUpdate
  }

  setMedia({ video }: NonNullable<Wire.UserState['media']>): void {
    this.videoDimensions = video ?? this.videoDimensions
  }

  setReferralStatistics(statistics: Wire.ReferralInfo): void {
    this.knowsReferrals = true
    this.communityCreated = statistics.communityCreated ?? 0
    this.installed = statistics.installed ?? 0
    this.registered = statistics.registered ?? 0
  }

  setTemporaryUserDataGoogle(user: { name?: string | null; photo?: string | null }): void {
    this.temporaryLoginUserData = { name: user.name ?? '', avatar: user.photo ?? '' }
  }

  setTemporaryUserDataApple(name: { givenName?: string | null; familyName?: string | null }): void {
    // Without either name the data already kept stays, whereas the Google setter overwrites it
    // even with empty text.
    if (name.givenName || name.familyName)
      this.temporaryLoginUserData = { name: `${name.givenName ?? ''} ${name.familyName ?? ''}` }
  }

  clearTemporaryLoginUserData(): void {
    this.temporaryLoginUserData = undefined
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    this.distanceForUpdate = DISTANCE_FOR_UPDATE
    this.videoDimensions = VIDEO_DIMENSIONS
    forgetLoad(this)
    // An empty answer zeroes the counts but also marks them as known, so the flag has to be reset
    // after this call, not before.
    this.setReferralStatistics({})
    this.knowsReferrals = false
    this.clearTemporaryLoginUserData()
    this.loading = false
  }
}
