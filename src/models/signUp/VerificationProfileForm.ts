import { action, makeObservable, observable } from 'mobx'
import { type Of, record, text } from '../../api/records/shape'
import { AvailableTabsKeys, SpaceAccessType, SpaceType, type Wire } from '../../api/ServerTypes'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import { files } from '../../platform/files'
import { strings } from '../../translations'
import { MENTION_DEFAULT_VALUE, validateAlias } from '../../utils/validators'
import { withMemberNames } from '../../utils/withMemberNames'
import { ProxyField } from '../kit/ProxyField'
import { StepForm } from '../kit/StepForm'
import type { Space } from '../spaces/Space'

export const VerificationFormSteps = withMemberNames({
  Nickname: 1,
  FirstName: 2,
  LastName: 3,
  Profession: 4,
  Description: 5,
})

const Typed = record({
  avatarUri: text,
  alias: text,
  firstName: text,
  lastName: text,
  profession: text,
  description: text,
})
type Member = keyof Of<typeof Typed>

const required = (text: string) => (text.trim() ? undefined : strings('verification.require.error'))

/** What somebody who signs up as a person tells of themselves. */
export class VerificationProfileForm extends StepForm {
  /** On the device, or on the web when a sign-in or an earlier attempt brought it. */
  avatarUri = ''
  alias = ''
  firstName = ''
  lastName = ''
  profession = ''
  description = ''

  readonly avatarField = this.fieldOf('avatarUri')
  /** Shows the alias with an "@", whatever the user types or deletes. */
  readonly aliasField = new ProxyField({
    getter: () => MENTION_DEFAULT_VALUE + this.alias,
    setter: alias => this.set('alias', alias.replace(/^@/, '').trim()),
    validator: validateAlias,
    title: strings('common.nickname'),
  })
  readonly firstNameField = this.fieldOf('firstName', 'profile.firstname', required)
  readonly lastNameField = this.fieldOf('lastName', 'profile.lastname', required)
  readonly professionField = this.fieldOf('profession', 'profile.profession')
  readonly descriptionField = this.fieldOf('description', 'common.description')

  /** In the order of `VerificationFormSteps`. */
  readonly fieldsSteps = [
    this.aliasField,
    this.firstNameField,
    this.lastNameField,
    this.professionField,
    this.descriptionField,
  ]
  readonly fields = [this.avatarField, ...this.fieldsSteps]

  constructor() {
    super()
    makeObservable<this, 'set'>(this, {
      avatarUri: observable,
      alias: observable,
      firstName: observable,
      lastName: observable,
      profession: observable,
      description: observable,
      set: action,
      setDataFromSocial: action,
      setDataFromSpace: action,
    })
    this.aliasField.markAsClean()
  }

  private fieldOf(member: Member, title?: string, validator?: (text: string) => string | undefined) {
    return new ProxyField({
      getter: () => this[member],
      setter: text => this.set(member, text),
      validator,
      title: title && strings(title),
    })
  }

  private set(member: Member, text: string): void {
    this[member] = text
  }

  get isValid(): boolean {
    return this.fields.every(field => field.isValid)
  }

  get isBegun(): boolean {
    return Object.values(this.serialize()).some(Boolean)
  }

  setDataFromSocial({ name, avatar = '' }: { name: string; avatar?: string }): void {
    const [firstName = '', ...lastNames] = name.split(' ')
    this.firstName = firstName
    this.lastName = lastNames.join(' ')
    this.avatarUri = avatar
  }

  /** Brings back what an unfinished sign-up has saved. */
  setDataFromSpace({ name, avatar, alias, profession, description }: Space): void {
    this.setDataFromSocial({ name, avatar })
    Object.assign(this, { alias, profession, description })
  }

  serialize(): Record<Member, string> {
    const { avatarUri, alias, firstName, lastName, profession, description } = this
    return { avatarUri, alias, firstName, lastName, profession, description }
  }

  /** The system may have removed the picture since, and a browser's lasts as long as its page. */
  async load(stored: unknown): Promise<void> {
    const { avatarUri = '', ...texts } = Typed(stored) ?? {}
    for (const [member, typed] of Object.entries(texts)) this.set(member as Member, typed)
    const isThere = /^https?:/.test(avatarUri) || (avatarUri && (await files.exists(avatarUri)))
    if (isThere && !avatarUri.startsWith('blob:') && !this.avatarUri) this.set('avatarUri', avatarUri)
  }

  get space4Export(): Wire.Space4Export {
    const { defined, latitude, longitude } = appProvider.application.model.geoPosition.lastPosition
    return {
      type: SpaceType.SelfEmployed,
      access_type: SpaceAccessType.Public,
      enabled: false,
      name: `${this.firstName.trim()} ${this.lastName.trim()}`,
      avatar: this.avatarUri,
      alias: this.alias,
      profession: this.profession,
      description: this.description,
      tabs: AvailableTabsKeys.map(type => ({ type })),
      ...(defined && { lat: latitude, lng: longitude }),
    }
  }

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
    this.scrollToError()
  }
}
