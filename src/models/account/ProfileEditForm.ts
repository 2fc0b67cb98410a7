import { action, makeObservable, observable, when } from 'mobx'
import { list, record } from '../../api/records/shape'
import { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { strings } from '../../translations'
import { fullName } from '../../utils/fullName'
import { formatPhoneAsTyped, unmaskedPhone } from '../../utils/phoneNumber'
import type { Typed } from '../kit/EditDrafts'
import { EditForm } from '../kit/EditForm'
import {
  aliasFieldOf,
  emailFieldOf,
  fieldOf,
  firstNameFieldOf,
  lastNameFieldOf,
  websiteFieldOf,
} from '../kit/fields'
import { ProxyField } from '../kit/ProxyField'
import { type AnyRecord, SavedRecord } from '../kit/SavedRecord'
import type { FormStep } from '../kit/StepForm'
import type { Space } from '../spaces/Space'
import { InterestGroups } from './InterestGroups'
import { PhoneBinding } from './PhoneBinding'
import type { Profile } from './Profile'
import { ProviderBinding } from './ProviderBinding'

export const ProfileEditSteps = {
  FirstName: 1,
  LastName: 2,
  Nickname: 3,
  Profession: 4,
  Description: 5,
  Phone: 6,
  Social: 7,
  Email: 8,
  WebSite: 9,
} as const

const MAX_PROFESSION_LENGTH = 80
const MAX_DESCRIPTION_LENGTH = 600

const atMost = (length: number, error: string) => (text: string) =>
  text.length > length ? strings(error) : undefined

const Chosen = record({ interests: list(Wire.InterestGroup) })

interface Contacts {
  phone: string
  email: string
  website: string
}

/** The user's own profile. Only another phone number and another account to sign in with count at once. */
export class ProfileEditForm extends EditForm {
  avatar = ''
  firstName = ''
  lastName = ''
  alias = ''
  profession = ''
  description = ''
  email = ''
  website = ''
  interestGroups = new InterestGroups()
  readonly phone = new PhoneBinding(
    () => void this.publishPhone(),
    reason => this.tellPhoneRefusal(reason),
  )
  readonly provider = new ProviderBinding()
  private space?: Space
  /** People read another number on the user's page than the one that counts. */
  private isPhoneOutdated = false
  /** What the account was called before it was renamed. */
  private formerName: ProfileEditForm['sharedName']

  readonly avatarField: ProxyField = fieldOf(this, 'avatar', { title: 'common.photo' })
  readonly firstNameField = firstNameFieldOf(this)
  readonly lastNameField = lastNameFieldOf(this)
  readonly aliasField = aliasFieldOf(this)
  readonly professionField: ProxyField = fieldOf(this, 'profession', {
    title: 'profile.profession',
    validator: atMost(MAX_PROFESSION_LENGTH, 'profile.settings.rows.profesional.error.length'),
  })
  readonly descriptionField: ProxyField = fieldOf(this, 'description', {
    title: 'common.description',
    validator: atMost(MAX_DESCRIPTION_LENGTH, 'profile.settings.rows.description.error.length'),
  })
  /** Shows the number that counts. */
  readonly phoneField = new ProxyField({
    getter: () => formatPhoneAsTyped(appProvider.application.model.profile.phone),
    setter() {},
    title: strings('common.phone'),
  })
  readonly emailField = emailFieldOf(this)
  readonly websiteField = websiteFieldOf(this)

  protected readonly parts = {
    first_name: this.firstNameField,
    last_name: this.lastNameField,
    name: this.firstNameField,
    avatar: this.avatarField,
    interest_ids: { title: strings('common.interests') },
    alias: this.aliasField,
    profession: this.professionField,
    description: this.descriptionField,
    phone: this.phoneField,
    email: this.emailField,
    website: this.websiteField,
  }
  readonly pictures = [this.avatarField]
  readonly fields = [
    this.avatarField,
    this.firstNameField,
    this.lastNameField,
    this.aliasField,
    this.professionField,
    this.descriptionField,
    this.emailField,
    this.websiteField,
  ]
  /** In the order of `ProfileEditSteps`. */
  readonly fieldsSteps: FormStep[]

  private readonly pageRecord = new SavedRecord(
    () => this.page,
    changes => this.savePage(changes),
  )
  private readonly contactsRecord = new SavedRecord<Contacts>(
    () => this.contacts,
    changes => this.saveContacts(changes),
  )
  readonly records: AnyRecord[] = [
    new SavedRecord(
      () => this.user,
      changes => this.saveUser(changes),
    ),
    this.pageRecord,
    this.contactsRecord,
  ]

  constructor() {
    super()
    makeObservable<this, 'isPhoneOutdated' | 'setPhoneOutdated'>(this, {
      isPhoneOutdated: observable,
      setPhoneOutdated: action,
      avatar: observable,
      firstName: observable,
      lastName: observable,
      alias: observable,
      profession: observable,
      description: observable,
      email: observable,
      website: observable,
      setSource: action,
    })
    const { provider } = this
    this.fieldsSteps = [
      this.firstNameField,
      this.lastNameField,
      this.aliasField,
      this.professionField,
      this.descriptionField,
      this.phone.newPhoneField,
      {
        get title() {
          return provider.title
        },
        isValid: true,
        placeRef: { current: null },
        markAsDirty() {},
      },
      this.emailField,
      this.websiteField,
    ]
  }

  /** Takes a copy: what is stored changes only when the server has accepted it. */
  setSource({ firstName, lastName, interestGroups }: Profile, space: Space): void {
    // The account may have another photo: that of a business, or one that got no further when it was changed.
    const { avatar, alias, profession, description } = space
    this.space = space
    Object.assign(this, { avatar, firstName, lastName, alias, profession, description })
    this.email = space.contacts?.email ?? ''
    this.website = space.websiteFromContactsOrSpace
    this.interestGroups.clear()
    this.interestGroups.setFromClone(interestGroups)
    for (const record of this.records) record.setHeld()
    // An earlier change of the name or the number may have got no further than the account.
    this.pageRecord.setHeld({ ...this.page, name: space.name })
    const shown = unmaskedPhone(space.contacts?.phone?.number ?? '')
    if (shown) this.contactsRecord.setHeld({ ...this.contacts, phone: shown })
    const isOther = formatPhoneAsTyped(shown) !== formatPhoneAsTyped(this.contacts.phone)
    this.setPhoneOutdated(shown !== '' && isOther)
  }

  /** Another number counts already, and is there to be saved only when the user's page could not be told. */
  protected override counts({ phone, ...changes }: { phone?: string }): boolean {
    return super.counts(changes) || (phone !== undefined && this.isPhoneOutdated)
  }

  /** The name on the page follows from the account's, half of which another phone of the user may change meanwhile. */
  override get typed(): Typed {
    return super.typed.filter(({ name }) => name !== 'name')
  }

  /** The interests with their names, which only the catalogue could tell otherwise. */
  protected override get chosen(): object {
    return this.changed.includes('interest_ids') ? { interests: this.interestGroups.serialize() } : {}
  }

  protected chooseAgain(chosen: unknown): void {
    const { interests } = Chosen(chosen) ?? {}
    if (!interests) return
    this.interestGroups.clear()
    this.interestGroups.setFromApi(interests)
    this.interestGroups.selectAll()
  }

  get title(): string {
    return strings('profile.update')
  }

  private setPhoneOutdated(isOutdated: boolean): void {
    this.isPhoneOutdated = isOutdated
  }

  /** A number that was confirmed counts at once, also where people read it. */
  private async publishPhone(): Promise<void> {
    const { getProfile, showRefusal, showSnackMessage } = appProvider.application
    this.closeStep(ProfileEditSteps.Phone)
    try {
      // It may be of another country.
      await getProfile()
      // Of two changes of the same record the later one has to arrive last.
      await when(() => !this.sending)
      await this.store(() => this.contactsRecord.savePart('phone'))
      this.setPhoneOutdated(false)
      // A change takes away what was said before it, so this comes last.
      showSnackMessage(strings('number.successfully'))
    } catch (error) {
      this.setPhoneOutdated(true)
      showRefusal(error)
    }
  }

  /** It stands in its step, which the user may have left. */
  private tellPhoneRefusal(reason: string): void {
    const { isFormOnTop, tellRefusal } = appProvider.application
    const isSeen = this.sheetIsOpen && this.currentStep === ProfileEditSteps.Phone && isFormOnTop(this)
    if (!isSeen) tellRefusal(this, reason)
  }

  get isAsking(): boolean {
    return this.currentStep === ProfileEditSteps.Phone && this.phone.phoneConfirmationVisible
  }

  private get hasNewPhone(): boolean {
    return this.currentStep === ProfileEditSteps.Phone && this.phone.shouldConfirmNewPhone
  }

  get nextText(): string {
    return this.hasNewPhone ? strings('common.confirm') : super.nextText
  }

  goOn(): void {
    if (this.hasNewPhone && this.phone.newPhoneField.isValid) void this.phone.onBindPhone()
    else super.goOn()
  }

  private get user() {
    return {
      first_name: this.firstName.trim(),
      last_name: this.lastName.trim(),
      avatar: this.avatar,
      interest_ids: [...this.interestGroups.selectedIds].sort(),
    }
  }

  private get page() {
    const { avatar, alias, profession, description, website } = this
    const name = fullName(this.firstName, this.lastName)
    return { name, avatar, alias, profession, description, website }
  }

  private get contacts(): Contacts {
    const { email, website } = this
    return { email, website, phone: appProvider.application.model.profile.phone }
  }

  /** The account's name, if the page has it too. */
  private get sharedName() {
    const { firstName, lastName, space } = appProvider.application.model.profile
    const isShared = fullName(firstName, lastName) === space?.name
    return isShared ? { first_name: firstName, last_name: lastName } : undefined
  }

  private saveUser(changes: Partial<ProfileEditForm['user']>): Promise<void> {
    this.formerName = this.sharedName ?? this.formerName
    return appProvider.application.updateUser(changes)
  }

  /** A new name that the page refused, such as for a taken nickname, is given up in the account, too. */
  finish(): void {
    if (this.hasChanges && this.formerName && !this.sharedName)
      unattended(appProvider.application.updateUser(this.formerName))
  }

  /** People are shown where they last saved their profile, if they let us know. */
  private async savePage(changes: Partial<ProfileEditForm['page']>): Promise<void> {
    const { model, updateSpace } = appProvider.application
    const position = (await model.geoPosition.requestGeoposition())?.serialize()
    const place = position && { lat: position.latitude, lng: position.longitude }
    // The account has its name by now, and another phone of the user may have changed the other half of it.
    const { firstName, lastName } = model.profile
    const name = changes.name && fullName(firstName, lastName)
    await updateSpace(this.spaceId, { ...changes, ...place, name })
  }

  private saveContacts(changes: Partial<Contacts>): Promise<void> {
    const { changeContacts, model } = appProvider.application
    return changeContacts(this.spaceId, { ...changes, countryCode: model.profile.countryCode })
  }

  private get spaceId(): string {
    return this.space?.id ?? ''
  }

  async onSave(): Promise<void> {
    await this.saveAndLeave(() => appProvider.application.navigateToSpaceProfileScreen())
  }
}
