import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { oneOf } from '../../api/records/shape'
import { IdentityProviders, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { currentTime } from '../../utils/currentTime'
import { decodeDate } from '../decodeDate'
import { OptimisticChange } from '../OptimisticChange'
import { UserCash } from '../points/UserCash'
import type { Space, Visibility } from '../spaces/Space'
import { TimerController } from '../TimerController'
import { InterestGroups } from './InterestGroups'
import { keepSecret, type Secrets } from './secrets'

const knownProvider = oneOf(IdentityProviders)

/** The signed-in user. */
export class Profile {
  id = ''
  firstName = ''
  lastName = ''
  avatar = ''
  address = ''
  birthdate = ''
  phone = ''
  phoneVerified = false
  profileSpaceId = ''
  verified = false
  countryCode = ''
  /** The user's own page, which others may see on the map. */
  space?: Space = undefined
  getStreamToken?: string = undefined
  loading = false
  isSupport = false
  /** Seconds until a temporary visibility on the map ends. */
  readonly publicProfileTimer: TimerController
  identityProvider: IdentityProviders = IdentityProviders.None
  email = ''
  readonly cash = new UserCash()
  interestGroups = new InterestGroups()
  private visibilityChange?: OptimisticChange<Visibility> = undefined
  /** What the user has chosen and the server may not know. Another phone of theirs may have changed the rest. */
  private chosen: Partial<Visibility> = {}
  /** What the user has to wait for before others can see them. */
  private preparation?: Promise<unknown> = undefined

  constructor(record?: Wire.Profile) {
    makeAutoObservable<this, 'visibilityChange' | 'preparation' | 'chosen'>(
      this,
      { visibilityChange: observableRef, preparation: observableRef, chosen: false },
      { autoBind: true },
    )
    this.publicProfileTimer = new TimerController(undefined, false, this.endVisibility)
    this.setFromApi(record)
  }

  get isValid(): boolean {
    return this.id !== ''
  }

  /** Somebody may have been verified, and the sign-up broken off before they had a page of their own. */
  get isSignedUp(): boolean {
    return this.verified && this.profileSpaceId !== ''
  }

  get isVisibleInMap(): boolean {
    return this.space?.enabled ?? false
  }

  get isPublic(): boolean {
    return this.space?.isPublic ?? false
  }

  get hasIdentityProvider(): boolean {
    return this.identityProvider !== IdentityProviders.None
  }

  setFromApi(record?: Wire.Profile): Wire.Profile | undefined {
    if (!record) return undefined
    this.setAccount(record)
    this.setChatToken(record.getstream_token ?? '')
    this.interestGroups.clear()
    this.interestGroups.setFromApi(record.interest_groups)
    this.interestGroups.selectAll()
    return record
  }

  private setChatToken(token: string): void {
    if (token !== this.getStreamToken) keepSecret('chatToken', token)
    this.getStreamToken = token
  }

  /** What both the server and the state file know of the user. */
  private setAccount(record: Wire.Profile): void {
    this.id = record.id
    this.firstName = record.first_name ?? ''
    this.lastName = record.last_name ?? ''
    this.avatar = record.avatar ?? ''
    this.address = record.address ?? ''
    this.birthdate = record.birthdate ?? ''
    this.phone = record.phone ?? ''
    this.profileSpaceId = record.profile_space_id ?? ''
    this.verified = record.verified ?? false
    this.countryCode = record.country_code ?? ''
    this.isSupport = record.is_support ?? false
    this.phoneVerified = record.phone_verified ?? false
    this.identityProvider = knownProvider(record.identity_providers?.[0]) ?? this.identityProvider
    this.email = record.email || this.email
  }

  serialize() {
    return {
      id: this.id,
      first_name: this.firstName,
      last_name: this.lastName,
      avatar: this.avatar,
      address: this.address,
      birthdate: this.birthdate,
      phone: this.phone,
      profile_space_id: this.profileSpaceId,
      verified: this.verified,
      country_code: this.countryCode,
      is_support: this.isSupport,
      phone_verified: this.phoneVerified,
      identity_providers: [this.identityProvider],
      email: this.email,
    }
  }

  load(stored: unknown, secrets: Secrets = {}): void {
    const saved = Wire.Profile(stored)
    if (!saved) return
    this.setAccount(saved)
    this.getStreamToken = secrets.chatToken
    // State files of earlier versions held the token themselves.
    if (saved.getstream_token) this.setChatToken(saved.getstream_token)
  }

  setSpace(space?: Space): void {
    if (this.space) this.space.onRead = undefined
    if (space) space.onRead = this.hearVisibility
    this.space = space
    this.visibilityChange = space && new OptimisticChange(() => space.visibility, this.setVisibility)
    this.setInitialTimerValueAndStart()
  }

  /** The server has said how the user's own page is. What is on its way to it outdoes that, and nothing else does. */
  private hearVisibility(): void {
    const held = this.space?.visibility
    this.visibilityChange?.hear()
    if (this.visibilityChange?.isWaiting) this.space?.setVisibility({ ...held, ...this.chosen })
    this.setInitialTimerValueAndStart()
  }

  /** Only the server knows whether others see the user. */
  get isVisibilityOpen(): boolean {
    return this.visibilityChange?.isOpen ?? false
  }

  /** A choice of the user is on its way, or nobody knows what has become of it. */
  get isVisibilityChanging(): boolean {
    return this.visibilityChange?.isWaiting ?? false
  }

  /** What the user has chosen last is not settled yet: whether others find them, or who may read their page. */
  get isVisibilityAwaited(): boolean {
    return this.preparation !== undefined || this.awaits('enabled', 'enabledUntil')
  }

  get isPrivacyAwaited(): boolean {
    return this.awaits('isPublic')
  }

  private awaits(...names: (keyof Visibility)[]): boolean {
    const { space, visibilityChange: change } = this
    return names.some(name => change?.isWaiting && change.agreed[name] !== space?.[name])
  }

  /** Whoever wants to be seen may have to wait for something first. Nothing comes of it once they choose otherwise. */
  async prepareVisibility<T>(preparation: Promise<T>): Promise<T | undefined> {
    this.preparation = preparation
    const answer = await preparation
    if (this.preparation !== preparation) return undefined
    runInAction(() => {
      this.preparation = undefined
    })
    return answer
  }

  /** Shows the change at once; it is taken back when the server refuses it. */
  async changeVisibility(
    change: Partial<Visibility>,
    send: (chosen: Partial<Visibility>) => Promise<void>,
  ): Promise<void> {
    const { space } = this
    if (change.enabled !== undefined) this.preparation = undefined
    this.chosen = { ...(this.visibilityChange?.isWaiting && this.chosen), ...change }
    space?.noteChange()
    try {
      if (space)
        await this.visibilityChange?.make({ ...space.visibility, ...change }, () => send(this.chosen))
    } finally {
      space?.noteChange()
    }
  }

  private setVisibility(visibility: Visibility): void {
    this.space?.setVisibility(visibility)
    this.setInitialTimerValueAndStart()
  }

  /** Also to be called when the application wakes up, since no time runs while it sleeps. */
  setInitialTimerValueAndStart(): void {
    const end = decodeDate(this.space?.enabledUntil)
    this.publicProfileTimer.clear()
    if (!end) return
    this.publicProfileTimer.setInitialSeconds(Math.trunc((end - currentTime()) / 1000))
    this.publicProfileTimer.start()
  }

  private endVisibility(): void {
    if (this.space?.enabled && this.space.enabledUntil) void appProvider.application.endVisibility()
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setPhone(phone: string): void {
    this.phone = phone
  }

  setPhoneVerified(verified: boolean): void {
    this.phoneVerified = verified
  }

  clear(): void {
    this.identityProvider = IdentityProviders.None
    this.email = ''
    this.setFromApi({ id: '' })
    this.setSpace(undefined)
    this.preparation = undefined
    this.getStreamToken = undefined
    this.cash.clear()
    this.loading = false
  }
}
