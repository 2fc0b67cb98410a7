/*
 * Gathers what is typed and chosen about a place and saves it as three records: the space itself,
 * its tab of contacts and its week of opening hours. The record of the space goes first, because
 * the requests for both tabs use the `id` that a subclass sets in `saveSpace` when the space is
 * new. Address and website belong to the space and to the contacts alike, so changing one of them
 * concerns two records. `serialize` and `load` carry the whole form through storage, and
 * `chooseAgain` puts back the parts that are not plain text.
 */
import { action, computed, makeObservable, observable, runInAction } from 'mobx'
import { anything, list, number, record, text } from '../../api/records/shape'
import { TabType, Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { WorkscheduleDays } from '../enumerations'
import { EditForm } from '../kit/EditForm'
import { aliasFieldOf, emailFieldOf, fieldOf, phoneFieldOf, required, websiteFieldOf } from '../kit/fields'
import { keptPicture } from '../kit/keptPicture'
import type { ProxyField } from '../kit/ProxyField'
import { type AnyRecord, SavedRecord } from '../kit/SavedRecord'
import type { FormStep } from '../kit/StepForm'
import { CategoriesList } from '../spaces/parts/CategoriesList'
import { Category } from '../spaces/parts/Category'
import { GeoAutocompleteController } from './GeoAutocompleteController'
import { hasHours, type Week, WorkScheduleForm, weekOf } from './WorkScheduleForm'

/**
 * Counted from 1, while `fieldsSteps` is an array counted from 0: Location is 7, and
 * `fieldsSteps[6]` is the address field. Moving a field in one means moving it in the other.
 */
export const SpaceCreateOrEditSteps = {
  Name: 1,
  Nickname: 2,
  Phone: 3,
  Email: 4,
  WebSite: 5,
  Description: 6,
  Location: 7,
  Topics: 8,
  Schedule: 9,
} as const

export const MAX_NAME_LENGTH = 250

/**
 * Both `load` and `chooseAgain` read their unknown input through this. The schedule passes as it
 * is, since `weekOf` does its own reading.
 */
const Typed = record({
  id: text,
  avatar: text,
  cover: text,
  name: text,
  alias: text,
  phone: text,
  email: text,
  website: text,
  description: text,
  place: record({ address: text, lat: number, lng: number, zoom: number }),
  categories: list(Wire.Category),
  schedule: anything,
})

export type SpaceData = SpaceForm['space']

/** What tells people of a place. Its forms share the fields, their checks and the requests. */
export abstract class SpaceForm extends EditForm {
  /** Empty until the server has the space. */
  id = ''
  avatar = ''
  cover = ''
  name = ''
  alias = ''
  phone = ''
  email = ''
  website = ''
  description = ''
  /** Only the owner can choose another nickname. */
  aliasIsFixed = false
  protected storedPhone = ''
  /**
   * The condition has to stay a function: `addressField` is taken from this very controller
   * further down, so it does not exist yet while this line runs.
   */
  readonly geoAutocompleteCtrl = new GeoAutocompleteController(
    () => this.sheetIsOpen && this.step !== this.addressField,
  )
  readonly categoriesField = new CategoriesList()
  readonly workScheduleForm = new WorkScheduleForm()

  readonly avatarField: ProxyField = fieldOf(this, 'avatar', {
    title: 'common.photo',
    validator: avatar => (avatar ? undefined : strings('verification.photo.error')),
  })
  readonly coverField: ProxyField = fieldOf(this, 'cover', { title: 'common.photo' })
  readonly nameField: ProxyField = fieldOf(this, 'name', { title: 'space.name', validator: required })
  readonly aliasField = aliasFieldOf(this, () => this.aliasIsFixed)
  readonly phoneField = phoneFieldOf(this, () => this.storedPhone)
  readonly emailField = emailFieldOf(this)
  readonly websiteField = websiteFieldOf(this, website =>
    this.categoriesField.isNft ? required(website) : undefined,
  )
  readonly descriptionField: ProxyField = fieldOf(this, 'description', {
    title: 'common.description',
    validator: required,
  })
  readonly addressField = this.geoAutocompleteCtrl.field

  /**
   * Finds the field for a key of the saved data, hence `place` and not `address`. The days of the
   * week all lead to the one schedule form.
   */
  protected readonly parts = {
    name: this.nameField,
    alias: this.aliasField,
    avatar: this.avatarField,
    cover: this.coverField,
    description: this.descriptionField,
    website: this.websiteField,
    place: this.addressField,
    categories: this.categoriesField,
    phone: this.phoneField,
    email: this.emailField,
    ...Object.fromEntries(WorkscheduleDays.map(day => [day, this.workScheduleForm])),
  }
  readonly pictures = [this.avatarField, this.coverField]

  /** In the order of `SpaceCreateOrEditSteps`. */
  readonly fieldsSteps = [
    this.nameField,
    this.aliasField,
    this.phoneField,
    this.emailField,
    this.websiteField,
    this.descriptionField,
    this.addressField,
    this.categoriesField,
    this.workScheduleForm,
  ]

  /** What the space's tab of contacts keeps. */
  protected readonly contactsRecord = new SavedRecord(
    () => this.contacts,
    changes => appProvider.application.changeContacts(this.id, changes),
  )
  /**
   * The order matters when a new space is saved: the second and third requests read `this.id`,
   * which is empty until the first is through.
   */
  readonly records: AnyRecord[] = [
    new SavedRecord(
      () => this.space,
      (changes, space) => this.saveSpace(changes, space),
    ),
    this.contactsRecord,
    new SavedRecord(
      () => this.workScheduleForm.serialize(),
      changes => this.saveSchedule(changes),
    ),
  ]

  constructor() {
    super()
    makeObservable(this, {
      id: observable,
      avatar: observable,
      cover: observable,
      name: observable,
      alias: observable,
      phone: observable,
      email: observable,
      website: observable,
      description: observable,
      aliasIsFixed: observable,
      fields: computed,
      setCreated: action,
    })
  }

  get isNewSpace(): boolean {
    return !this.id
  }

  get isValid(): boolean {
    return super.isValid && this.geoAutocompleteCtrl.location.defined
  }

  protected override get isNew(): boolean {
    return this.isNewSpace
  }

  /** A place that was chosen counts as soon as it is looked up, and nothing is sent without it. */
  get isWaiting(): boolean {
    return super.isWaiting || this.geoAutocompleteCtrl.mapIsLoading
  }

  get hasChanges(): boolean {
    return super.hasChanges || this.geoAutocompleteCtrl.mapIsLoading
  }

  /** Opening hours that are half written hold up no new space. */
  get fields(): FormStep[] {
    // The picture comes first although it has no step of its own. The cut for a new space relies
    // on the schedule being last in `fieldsSteps`: ten entries become nine.
    const [name, alias, ...others] = this.fieldsSteps
    const fields = [this.avatarField, name, alias, ...others]
    return (this.isNewSpace ? fields.slice(0, -1) : fields) as FormStep[]
  }

  get fieldInFocus(): ProxyField | undefined {
    return super.fieldInFocus ?? this.workScheduleForm.fieldInFocus
  }

  /**
   * Gets the changed parts for an update and the whole space for a creation. An implementation
   * must have set `id` by the time it resolves, or the tabs would be sent for no space.
   */
  protected abstract saveSpace(changes: Partial<SpaceData>, space: SpaceData): Promise<void>

  get isAsking(): boolean {
    return this.step === this.workScheduleForm && this.workScheduleForm.isAsking
  }

  /** What the space itself keeps. */
  get space() {
    const { name, alias, avatar, cover, description, website, place } = this
    // Sorted by id, so that choosing the same categories in another order gives the same list and
    // is no change.
    const categories = this.categoriesField.checked
      .map(category => category.serialize())
      .sort((a, b) => a.id.localeCompare(b.id))
    return { name, alias, avatar, cover, description, website, place, categories }
  }

  protected get contacts() {
    const { phone, email, website, place } = this
    return { phone, email, website, place: { ...place, zoom: this.geoAutocompleteCtrl.zoomLevel } }
  }

  private get place() {
    const { address, location } = this.geoAutocompleteCtrl
    return { address, lat: location.latitude, lng: location.longitude }
  }

  /** As requests name it. */
  protected export({ place, ...space }: Partial<SpaceData>): Wire.Space4Export {
    // Flattens the place: `{ name, place: { address, lat, lng } }` becomes `{ name, address, lat,
    // lng }`. Without a place among the changes, nothing is added for it.
    return { ...space, ...place }
  }

  /** All that was typed and chosen. */
  serialize(): object {
    const { id, space, contacts, workScheduleForm } = this
    // The contacts are spread after the space because both have a `place`, and only that of the
    // contacts has the zoom.
    return { id, ...space, ...contacts, schedule: workScheduleForm.serialize() }
  }

  async load(stored: unknown): Promise<void> {
    const { id = '', place, categories, schedule, avatar, cover, ...texts } = Typed(stored) ?? {}
    runInAction(() => {
      Object.assign(this, texts)
      this.setCreated({ id })
      // The days are spread out beside place and categories, as `chooseAgain` looks for them at
      // the top level.
      this.chooseAgain({ place, categories, ...weekOf(schedule) })
    })
    const kept = await Promise.all([avatar, cover].map(keptPicture))
    // Pictures arrive later than the texts, so one that was set during the wait stays. The index
    // pairs them up: 0 is the avatar, 1 the cover, in `pictures` as in the list above.
    for (const [at, field] of this.pictures.entries()) if (!field.value) field.setValue(kept[at] ?? '')
  }

  /** Leaves alone what is not among it. */
  protected chooseAgain(chosen: unknown): void {
    const { place, categories } = Typed(chosen) ?? {}
    const { address = '', lat = 0, lng = 0, zoom } = place ?? {}
    if (place) this.geoAutocompleteCtrl.setPlace({ address, latitude: lat, longitude: lng })
    if (zoom) this.geoAutocompleteCtrl.setZoomLevel(zoom)
    if (categories) this.categoriesField.choose(categories.map(category => new Category(category)))
    // `setFromApi` empties the days it is not given, so the present week goes underneath: with
    // only `mon` chosen, `tue` keeps its hours.
    this.workScheduleForm.setFromApi({ ...this.workScheduleForm.serialize(), ...Object(chosen) })
  }

  setCreated({ id }: Pick<Wire.Space, 'id'>): void {
    this.id = id
  }

  private saveSchedule(changes: Partial<Week>): Promise<void> {
    // Changed days are laid over those the tab holds, each with both its times. The tab shows only
    // if some day has a full opening and closing time: 09:00 without a closing time is stored but
    // stays hidden.
    return appProvider.application.changeTab(this.id, TabType.WorkSchedule, held => {
      const week = { ...weekOf(held), ...changes }
      return { visible: hasHours(week), data: week }
    })
  }
}
