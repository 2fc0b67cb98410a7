import { ApiError } from '../../api/ApiError'
import { refusalOf } from '../../api/errorMessages'
import { AvailableTabsKeys, SpaceMembershipRole, TabType, type Wire } from '../../api/ServerTypes'
import type { ProxyField } from '../../models/kit/ProxyField'
import type { SentForm } from '../../models/kit/SentForm'
import { type Contacts, contactsData } from '../../models/spaceForms/contactsData'
import { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import type { SpaceForm } from '../../models/spaceForms/SpaceForm'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { AppScreens } from '../AppScreens'
import { thisMoment } from '../lateAnswers'
import { changedPicture } from './changedPicture'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

export interface UnsavedForm extends SentForm {
  readonly unsavedPictures: readonly ProxyField[]
  readonly missing: string
  refuse(details?: Record<string, unknown>): void
}

export const spaceFormsOperations = operations({
  navigateToCreateSpace(): void {
    const form = this.model.newSpace.open()
    unattended(this.getCategoriesOf(form))
    this.navigate(AppScreens.SpaceCreateScreen, { form })
  },

  /** `isFromPage` says that it lies above the page of the space, which has nothing to show once that is deleted. */
  navigateToEditSpaceScreen({ id }: Pick<Space, 'id'>, isFromPage = false): void {
    const form = this.model.editDrafts.takeUnread(id, SpaceCreateOrEditForm, unread => {
      unread.setCreated({ id })
      unattended(this.getCategoriesOf(unread))
      unattended(this.loadSpaceForm(unread, id))
    })
    this.navigate(AppScreens.SpaceEditScreen, { form, id, isFromPage })
  },

  async loadSpaceForm(form: SpaceCreateOrEditForm, id: string): Promise<void> {
    await loadInto(form, this.getSpace(id), space => {
      if (!space || space.deleted) return form.setFailed(true, true)
      form.setSource(space)
      this.model.editDrafts.resume(form)
    })
  },

  /** What is chosen stays chosen, whether the catalogue knows it or not. */
  async getCategoriesOf({ categoriesField: list }: SpaceForm): Promise<void> {
    const request = this.api.call('getCategories', undefined, { skipErrorHandler: true })
    await loadInto(list, request, records => {
      const { checked } = list
      list.syncFromApi(records)
      list.setCategories(checked)
    })
  },

  /** Says why a form was not stored, and what of it is. */
  async explainUnsaved(form: UnsavedForm, error: ApiError): Promise<void> {
    const pictures = error.httpStatus ? [] : form.unsavedPictures
    const lost = await Promise.all(pictures.map(this.dropLostPicture))
    const reason = lost.includes(true) ? strings('gallery.media.server.error') : refusalOf(error)
    form.refuse(error.details)
    this.tellRefusal(form, [reason, form.missing].filter(Boolean).join('\n'))
  },

  /** What an attempt has made whose answer was lost. */
  async findCreatedSpace(sent: Wire.Space4Export): Promise<Wire.Space | undefined> {
    const mine = await this.api.call('getMySpaces')
    return mine.find(
      ({ membership, alias, name, description }) =>
        membership?.role === SpaceMembershipRole.Owner &&
        alias === sent.alias &&
        name === sent.name &&
        description === sent.description,
    )
  },

  /** The new space is in no store yet. */
  createSpace(space: Wire.Space4Export): Promise<Wire.Space> {
    return this.api.call('createSpace', { ...space, tabs: AvailableTabsKeys.map(type => ({ type })) })
  },

  async updateSpace(id: string, space: Wire.Space4Export): Promise<void> {
    const held = this.model.spaces.get(id)
    const changes = {
      ...space,
      avatar: changedPicture(space.avatar, held?.avatar),
      cover: changedPicture(space.cover, held?.cover),
    }
    await this.keepSpace(id, this.changeSpace(id, this.api.call('updateSpace', { id, space: changes })))
  },

  async updateSpaceStatus(id: string, status: string): Promise<void> {
    const change = this.confirmed(
      this.api.call('updateSpace', { id, space: { status } }),
      () => this.getSpace(id),
      space => space?.status === status,
    )
    await this.keepSpace(id, change)
  },

  /** Of two changes at once, the answer to the first may come last and not know the other. Then the space is read. */
  async keepSpace(id: string, change: Promise<Wire.Space | undefined>): Promise<void> {
    const asked = thisMoment()
    const record = await change
    const held = this.model.spaces.get(id)
    if (!record || held?.hasChangedSince(asked)) {
      held?.noteChange()
      unattended(this.getSpace(id))
      return
    }
    held?.setFromApi(record)
    held?.noteChange()
    this.syncUserSpace(record)
  },

  /** Its page shows what has become of the change, also where the answer was lost. */
  changeSpace<T>(id: string, change: Promise<T>): Promise<T> {
    return this.orRead(change, () => this.getSpace(id))
  },

  /**
   * The service stores a tab whole, and others in charge, or another phone of the user, may have changed it since it was
   * shown. So `change` makes the new content from what the tab holds now.
   */
  async changeTab(
    spaceId: string,
    type: TabType,
    change: (held: unknown) => Omit<Wire.Tab4Export, 'type'>,
  ): Promise<void> {
    const { tabs } = await this.api.call('getSpace', { id: spaceId })
    const held = tabs?.find(tab => tab.type === type)
    const data = { type, ...change(held?.data) }
    if (!held) return this.createTab(spaceId, data)
    const request = this.api.call('updateTab', { id: held.id, data })
    this.keepTab(spaceId, await this.changeSpace(spaceId, request))
  },

  changeContacts(spaceId: string, changes: Partial<Contacts>): Promise<void> {
    const change = (held: unknown) => ({ visible: true, data: contactsData(held, changes) })
    return this.changeTab(spaceId, TabType.Contacts, change)
  },

  /** For a space that has none of its type. */
  async createTab(spaceId: string, data: Wire.Tab4Export): Promise<void> {
    const request = this.api.call('createTab', { spaceId, data })
    this.keepTab(spaceId, await this.changeSpace(spaceId, request))
  },

  keepTab(spaceId: string, tab?: Wire.Tab): void {
    const space = this.model.spaces.get(spaceId)
    if (tab) space?.setTab(tab)
    space?.noteChange()
    if (!tab) unattended(this.getSpace(spaceId))
  },

  /** Spaces from earlier times may lack a tab. */
  async createAbsentSpaceTabs(id: string): Promise<void> {
    const space = await this.getSpace(id)
    const absent = AvailableTabsKeys.filter(type => !space?.tabs.getByType(type))
    await Promise.all(absent.map(type => this.createTab(id, { type, visible: true })))
  },

  /** No list shows it any more as soon as the server has forgotten it. */
  async deleteSpace({ id }: Pick<Space, 'id'>): Promise<void> {
    await this.confirmed(this.api.call('deleteSpace', { id }), () => this.isSpaceDeleted(id), Boolean)
    this.model.spaces.setGone(id)
    this.forgetPostsOf(id)
  },

  async isSpaceDeleted(id: string): Promise<boolean> {
    try {
      return Boolean((await this.api.call('getSpace', { id }, { skipErrorHandler: true })).deleted)
    } catch (error) {
      return ApiError.isGone(error)
    }
  },

  /** Closes what is open of the space, and whatever the user has gone on to stays. */
  askToDeleteSpace(id: string, isFromPage = false): void {
    const remove = async () => {
      const leave = this.leaverOfCurrent(isFromPage ? 2 : 1)
      if (await this.model.deletions.run(`space ${id}`, () => this.deleteSpace({ id }))) leave()
    }
    this.showConfirmModal({
      title: strings('space.delete'),
      text: strings('space.delete.description'),
      confirmText: strings('common.delete'),
      onConfirm: () => void remove().catch(error => this.showRefusal(error, strings('space.delete'))),
    })
  },

  showSelectTopicsModal(form: SpaceForm): void {
    this.modal.show(this.modalRenderers.selectTopicsModal(this.modal, form))
  },

  showApplyCurrentAddress(onConfirm: () => void, text: string): void {
    this.showConfirmModal({
      title: strings('space.address.modal'),
      text,
      confirmText: strings('common.yes'),
      onConfirm,
    })
  },
})
