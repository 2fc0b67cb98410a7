/*
 * Collects what a person enters at sign-up and shapes it into the records for the account and for
 * its space. Typing, a social sign-in, an unfinished space and a stored draft all write to the
 * same observable members, which the fields, `serialize` and the exports read. `onCreate`
 * validates the form and hands it as a whole to the application's `signUp`. The members have to be
 * declared before the fields built on them, because class initialisers run from top to bottom.
 */
import { action, makeObservable, observable, runInAction } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'
import { SpaceAccessType, SpaceType, type Wire } from '../../api/ServerTypes'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { fullName } from '../../utils/fullName'
import { aliasFieldOf, fieldOf, firstNameFieldOf, lastNameFieldOf } from '../kit/fields'
import { keptPicture } from '../kit/keptPicture'
import type { ProxyField } from '../kit/ProxyField'
import { StepForm } from '../kit/StepForm'
import type { Space } from '../spaces/Space'

/**
 * Counts from 1, while `fieldsSteps` is an array counted from 0: `LastName` is step 3 and stands
 * at index 2. A new step has to be put in both at the same place.
 */
export const VerificationFormSteps = {
  Nickname: 1,
  FirstName: 2,
  LastName: 3,
  Profession: 4,
  Description: 5,
} as const

/**
 * The keys must be the names of the form's members, because `load` assigns the checked record
 * straight onto the form. `serialize` takes its return type from here, so a key added here but not
 * there fails to compile.
 */
const Typed = record({
  avatarUri: text,
  alias: text,
  firstName: text,
  lastName: text,
  profession: text,
  description: text,
})
type Member = keyof Of<typeof Typed>

/** What somebody who signs up as a person tells of themselves. */
export class VerificationProfileForm extends StepForm {
  /** On the device, or on the web when a sign-in or an earlier attempt brought it. */
  avatarUri = ''
  alias = ''
  firstName = ''
  lastName = ''
  profession = ''
  description = ''

  readonly avatarField: ProxyField = fieldOf(this, 'avatarUri')
  readonly aliasField = aliasFieldOf(this)
  readonly firstNameField = firstNameFieldOf(this)
  readonly lastNameField = lastNameFieldOf(this)
  readonly professionField: ProxyField = fieldOf(this, 'profession', { title: 'profile.profession' })
  readonly descriptionField: ProxyField = fieldOf(this, 'description', { title: 'common.description' })

  protected readonly parts = {
    alias: this.aliasField,
    first_name: this.firstNameField,
    last_name: this.lastNameField,
    profession: this.professionField,
    description: this.descriptionField,
  }
  readonly unsavedPictures = [this.avatarField]
  /** All of it is sent at once. */
  readonly missing = ''

  /** In the order of `VerificationFormSteps`. */
  readonly fieldsSteps = [
    this.aliasField,
    this.firstNameField,
    this.lastNameField,
    this.professionField,
    this.descriptionField,
  ]
  readonly fields = [this.avatarField, ...this.fieldsSteps]

  /**
   * MobX does not allow `makeAutoObservable` in a class that extends another, so the members are
   * listed by hand. A text left out of the list would still be stored, but a change to it would
   * not reach its observers.
   */
  constructor() {
    super()
    makeObservable(this, {
      avatarUri: observable,
      alias: observable,
      firstName: observable,
      lastName: observable,
      profession: observable,
      description: observable,
      setDataFromSocial: action,
      setDataFromSpace: action,
    })
  }

  get title(): string {
    return strings('verification.title')
  }

  /**
   * Anything that is not empty counts, also what a social sign-in or a draft has filled in. There
   * is no comparison with an earlier state.
   */
  get hasChanges(): boolean {
    return Object.values(this.serialize()).some(Boolean)
  }

  setDataFromSocial({ name, avatar = '' }: { name: string; avatar?: string }): void {
    // The first word becomes the first name and the rest the last name: "Anna Maria Berg" gives
    // "Anna" and "Maria Berg". A single word leaves the last name empty.
    const [firstName = '', ...lastNames] = name.split(' ')
    this.firstName = firstName
    this.lastName = lastNames.join(' ')
    this.avatarUri = avatar
  }

  /** Brings back what an unfinished sign-up has saved. */
  setDataFromSpace({ name, avatar, alias, profession, description }: Space): void {
    // A space has one name for both parts, so it is split in the same way as that of a social
    // sign-in.
    this.setDataFromSocial({ name, avatar })
    Object.assign(this, { alias, profession, description })
  }

  serialize(): Record<Member, string> {
    const { avatarUri, alias, firstName, lastName, profession, description } = this
    return { avatarUri, alias, firstName, lastName, profession, description }
  }

  async load(stored: unknown): Promise<void> {
    // The picture is held back from the texts, since its stored address has to pass `keptPicture`
    // first. A draft that cannot be read gives an empty object, and the members stay as they are.
    const { avatarUri, ...texts } = Typed(stored) ?? {}
    runInAction(() => Object.assign(this, texts))
    const kept = await keptPicture(avatarUri)
    // Checked after the wait, because the user may have chosen a picture in the meantime, and that
    // one must win.
    if (!this.avatarUri) this.avatarField.setValue(kept)
  }

  get space4Export(): Wire.Space4Export {
    // Without a known position both coordinates are left out of the record, as spreading `false`
    // adds nothing.
    const { defined, latitude, longitude } = appProvider.application.model.geoPosition.lastPosition
    return {
      type: SpaceType.SelfEmployed,
      access_type: SpaceAccessType.Public,
      enabled: false,
      name: fullName(this.firstName, this.lastName),
      avatar: this.avatarUri,
      alias: this.alias,
      profession: this.profession,
      description: this.description,
      ...(defined && { lat: latitude, lng: longitude }),
    }
  }

  saveProfile(): Promise<string> {
    return appProvider.application.saveProfileSpace(this.space4Export)
  }

  /**
   * The account takes the two names apart and trimmed, while the space gets them joined by
   * `fullName`.
   */
  get user4Export(): Wire.User4Export {
    return { first_name: this.firstName.trim(), last_name: this.lastName.trim(), avatar: this.avatarUri }
  }

  /** Everything typed stays, whatever comes of it. */
  async onCreate(): Promise<void> {
    this.markIsDirty()
    if (!this.isValid)
      Analytics.logKycAttempt({
        kyc_first_name: this.firstNameField.error,
        kyc_last_name: this.lastNameField.error,
      })
    else if (await appProvider.application.signUp(this))
      Analytics.logKyc({ first_name: this.firstName, last_name: this.lastName })
    // Reached after a failed validation and after `signUp` has answered either way, so errors from
    // both sources are scrolled to.
    this.scrollToError()
  }
}
