import { action, actionBound, makeObservable, observable } from 'mobx'
import { anything, record, text } from '../../api/records/shape'
import { SpaceAccessType, SpaceType, TabType, type Wire } from '../../api/ServerTypes'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { strings } from '../../translations'
import { formatPhoneAsTyped } from '../../utils/phoneNumber'
import { SingleCreation } from '../SingleCreation'
import type { Space } from '../spaces/Space'
import { zoomAtDelta } from './contactsData'
import { type SpaceData, SpaceForm } from './SpaceForm'

/** The changes of which the product's owners hear. */
const DETAILS = ['name', 'cover', 'avatar', 'description', 'address', 'phone', 'email', 'website', 'alias']

const SentSpace = record({ name: text, alias: text, description: text })
const Saved = record({ attempt: anything })

/** Creates a community, or edits one. */
export class SpaceCreateOrEditForm extends SpaceForm {
  /** Only the owner can delete it. */
  isOwner = false
  /** Whoever made the space may have given up there. That alone is no change, but the next one brings the place along. */
  private contactsLackPlace = false
  /** Where the community stood before it was moved. */
  private formerPlace: SpaceCreateOrEditForm['sharedPlace']
  /** Recognised by what was sent. */
  private readonly creation = new SingleCreation(SentSpace)

  constructor() {
    super()
    makeObservable<this, 'setMade'>(this, { isOwner: observable, setSource: actionBound, setMade: action })
  }

  get title(): string {
    return strings(this.isNewSpace ? 'space.add' : 'space.update')
  }

  /** The community's place, if its contacts have it too. */
  private get sharedPlace() {
    const { address, lat, lng, contacts } = appProvider.application.model.spaces.get(this.id) ?? {}
    return address && address === contacts?.location?.value ? { address, lat, lng } : undefined
  }

  /** A new place that has not reached the contacts is given up on the map, too. */
  finish(): void {
    const { model, updateSpace } = appProvider.application
    if (this.hasChanges && this.formerPlace && !this.sharedPlace)
      unattended(updateSpace(this.id, this.formerPlace))
    model.newSpace.drop(this)
  }

  /** From here on the form edits this space. */
  setSource(space: Space): void {
    const { name, alias, avatar, cover, description, address, contacts } = space
    const phone = contacts?.phone?.number
    this.storedPhone = phone ? formatPhoneAsTyped(phone) : ''
    Object.assign(this, { name, alias, avatar, cover, description, phone: this.storedPhone })
    this.id = space.id
    this.email = contacts?.email ?? ''
    this.website = space.websiteFromContactsOrSpace
    this.isOwner = space.isOwner
    this.aliasIsFixed = space.isAdmin
    const { zoomLevel, latitudeDelta, longitudeDelta } = contacts?.location ?? {}
    if (zoomLevel) this.geoAutocompleteCtrl.setZoomLevel(zoomLevel)
    else if (latitudeDelta && longitudeDelta)
      this.geoAutocompleteCtrl.setZoomLevel(zoomAtDelta(longitudeDelta))
    this.geoAutocompleteCtrl.setPlace({ address, latitude: space.lat, longitude: space.lng })
    this.categoriesField.setCategories(space.categories.list)
    this.workScheduleForm.setFromApi(space.tabs.getByType(TabType.WorkSchedule)?.data)
    for (const record of this.records) record.setHeld()
    // An earlier save may have got no further than the space, and its guests still read the address of before.
    const shown = contacts?.location?.value
    if (shown && shown !== address) this.markPlaceUnsent()
    this.contactsLackPlace = !shown
  }

  /** To the contacts, where guests read it. */
  private markPlaceUnsent(): void {
    this.contactsRecord.forgetHeld({ place: this.contacts.place })
    this.contactsLackPlace = false
  }

  /** The place among it was on its way when the application ended, and may have got no further than the space. */
  protected override chooseAgain(chosen: unknown): void {
    super.chooseAgain(chosen)
    if (this.contactsLackPlace && 'place' in Object(chosen)) this.markPlaceUnsent()
  }

  /** What is still to be sent waits where the community is edited, and the next one begins with an empty form. */
  private setMade(made: Pick<Wire.Space, 'id'>): void {
    const { editDrafts, newSpace } = appProvider.application.model
    this.setCreated(made)
    this.isOwner = true
    editDrafts.keep(made.id, this)
    newSpace.drop(this)
  }

  serialize(): object {
    return { ...super.serialize(), attempt: this.creation.serialize() }
  }

  load(stored: unknown): Promise<void> {
    this.creation.load(Saved(stored)?.attempt)
    return super.load(stored)
  }

  protected async saveSpace(changes: Partial<SpaceData>, space: SpaceData): Promise<void> {
    if (changes.place) this.formerPlace = this.sharedPlace ?? this.formerPlace
    if (this.isNewSpace) await this.create(space)
    else await appProvider.application.updateSpace(this.id, this.export(changes))
  }

  private async create(space: SpaceData): Promise<void> {
    const { createSpace, findCreatedSpace, getAllMySpaces, thenRead, updateSpace } = appProvider.application
    const data = {
      ...this.export(space),
      type: SpaceType.Community,
      access_type: SpaceAccessType.Verified,
      enabled: true,
    }
    const { name, alias, description } = space
    let isSent = false
    const creating = this.creation.make(
      findCreatedSpace,
      () => ({ name, alias, description }),
      () => {
        isSent = true
        return createSpace(data)
      },
    )
    // Made unheard, it is the user's all the same, also when they give the form up.
    this.setMade(await thenRead(creating, getAllMySpaces))
    // An earlier attempt knew nothing of what was changed since.
    if (!isSent) await updateSpace(this.id, this.export(space))
    Analytics.logSpaceCreated({ spaceType: SpaceType.Community })
  }

  async save(): Promise<boolean> {
    if (!this.isValid)
      Analytics.logSpaceCreationAttempt({
        space_name: this.nameField.error ?? '',
        space_desc: this.descriptionField.error ?? '',
        space_location: this.addressField.error ?? '',
        space_contacts: JSON.stringify(appProvider.application.model.spaces.get(this.id)?.contacts),
      })
    const { isNewSpace, changed } = this
    if (this.contactsLackPlace) this.markPlaceUnsent()
    const isSaved = await super.save()
    const stored = changed.filter(name => !this.changed.includes(name))
    if (!isNewSpace && stored.length > 0)
      Analytics.logSpaceChanged({
        space_details_changed: DETAILS.filter(name => stored.includes(name === 'address' ? 'place' : name)),
      })
    return isSaved
  }

  async onCreate(): Promise<void> {
    const isStored = await this.saveAndLeave(() => {
      const { navigateBack, navigateToSpaceScreen } = appProvider.application
      navigateBack()
      navigateToSpaceScreen(this.id)
    })
    if (isStored) appProvider.application.showSnackMessageWithOk(strings('space.created.info'))
  }

  async onSave(): Promise<void> {
    await this.saveAndLeave(() => appProvider.application.navigateBack())
  }
}
