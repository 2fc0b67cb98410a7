import { makeAutoObservable, observableRef } from 'mobx'
import { anything, flag, record } from '../../api/records/shape'
import { SpaceType } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { KeptForm } from '../spaceForms/KeptForm'
import { VerificationSpaceForm } from '../spaceForms/VerificationSpaceForm'
import { VerificationProfileForm } from './VerificationProfileForm'

const SavedSignUp = record({ slidesSeen: flag, profileForm: anything, spaceForm: anything })

/** The way of a new account to its first page. */
export class VerificationController {
  readonly model: Root
  /** The kind of account that is being set up. */
  spaceType: SpaceType = SpaceType.SelfEmployed
  /** A sign-in through another service is under way. */
  loading = false
  /** What the product is about is told once. */
  slidesSeen = false
  /** Kept until it is sent, however often its user leaves the screen or the application. */
  profileForm?: VerificationProfileForm = undefined
  readonly spaceForm = new KeptForm(() => new VerificationSpaceForm())

  constructor(model: Root) {
    this.model = model
    makeAutoObservable(
      this,
      { model: false, profileForm: observableRef, spaceForm: false },
      { autoBind: true },
    )
  }

  get isCommunityProfile(): boolean {
    return this.spaceType === SpaceType.Community
  }

  setSpaceType(type: SpaceType): void {
    this.spaceType = type
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setSlidesSeen(): void {
    this.slidesSeen = true
  }

  setProfileForm(form: VerificationProfileForm): void {
    this.profileForm = form
  }

  serialize() {
    return {
      slidesSeen: this.slidesSeen,
      profileForm: this.profileForm?.serialize(),
      spaceForm: this.spaceForm.serialize(),
    }
  }

  load(stored: unknown): void {
    const { slidesSeen = false, profileForm, spaceForm } = SavedSignUp(stored) ?? {}
    this.slidesSeen = slidesSeen
    this.spaceForm.load(spaceForm)
    if (!profileForm) return
    this.profileForm = new VerificationProfileForm()
    void this.profileForm.load(profileForm)
  }

  clear(): void {
    this.spaceType = SpaceType.SelfEmployed
    this.loading = false
    this.slidesSeen = false
    this.profileForm = undefined
    this.spaceForm.clear()
  }
}
