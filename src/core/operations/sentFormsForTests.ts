/*
 * Describes forms that a test can send: how to open, fill and send each one, which request that
 * causes, and how to find the result in the state of the backend. A test passes a row to openForm,
 * then hands the form it gets to write and send of the same row, and compares text and stored with
 * what it expects. Rows that work alike share their steps through spread objects.
 */
import { expect, vi } from 'vitest'
import type { State } from '../../../backend/state.ts'
import type { ProfileEditForm } from '../../models/account/ProfileEditForm'
import type { BrandAmbassadorForm } from '../../models/chats/BrandAmbassadorForm'
import type { CreateBrand } from '../../models/chats/CreateBrand'
import type { SpaceAdminForm } from '../../models/chats/SpaceAdminForm'
import type { ComplaintForm } from '../../models/complaints/ComplaintForm'
import type { SupportForm } from '../../models/complaints/SupportForm'
import type { SentForm } from '../../models/kit/SentForm'
import type { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import { fillTeaHouse } from '../../models/spaceForms/teaHouseForTests'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'

export const core = '/core/api/v1'

interface Place {
  app: Application
  /** A community of Emma's, and one that she only sees. */
  own: string
  other: string
}

/** A form, and what comes of it on the server. */
export interface Kind<Form> {
  open(place: Place): void
  write(form: Form): void
  send(form: Form, app: Application): Promise<unknown>
  /** What the form still holds. */
  text(form: Form): unknown
  /**
   * A method, one space and a path; an asterisk stands where the real path has an id.
   */
  request: `${string} /${string}`
  /** How often it has arrived. */
  stored(state: State, place: Omit<Place, 'app'>): number
}

const count = <Item>(list: readonly Item[], is: (item: Item) => unknown): number => list.filter(is).length
/**
 * Each row is checked against its own type of form, which is then dropped so that all rows fit one
 * table. After that the compiler notices no mix-up: write, send and text must get the form that
 * open of the same row has opened.
 */
const kind = <Form>(row: Kind<Form>): Kind<SentForm> => row as unknown as Kind<SentForm>

const letter = {
  write: (form: { setMessage(text: string): void }) => form.setMessage('Tea for all'),
  text: ({ message }: { message: string }) => message,
}
const community = {
  open: ({ app, own }: Place) => app.navigateToEditSpaceScreen({ id: own }),
  send: (form: SpaceCreateOrEditForm) => form.onSave(),
}
/**
 * A missing tab gives undefined, hence the optional calls on the result. Otherwise the data comes
 * as one string, in which a value is found however deeply it is nested.
 */
const tabOf = ({ tabs }: State, space: string, type: string) =>
  JSON.stringify(tabs.find(tab => tab.space_id === space && tab.type === type)?.data)

export const sentForms = {
  'a letter to the support service': kind<SupportForm>({
    ...letter,
    open: ({ app }) => app.navigateToSupport(),
    send: form => form.onCreate(),
    request: 'POST /support_requests',
    // These are the words that letter.write enters; change both together.
    stored: state => count(state.support_requests, ({ body }) => body === 'Tea for all'),
  }),
  'a letter to administrators': kind<SpaceAdminForm>({
    ...letter,
    open: ({ app, other }) =>
      app.navigateToSpaceAdministrationRequest(app.model.spaces.addFromApi({ id: other })),
    send: (form, app) => app.sendRequestForm(form),
    request: 'POST /getstream_channels',
    // Counted by community and not by wording, so a channel that was there before counts too.
    stored: (state, { other }) => count(state.admins_channels, ({ space_id }) => space_id === other),
  }),
  'a request for a new brand': kind<CreateBrand>({
    ...letter,
    open: ({ app, own }) => app.navigateToCreateBrandRequest(app.model.spaces.addFromApi({ id: own })),
    send: (form, app) => app.sendRequestForm(form),
    request: 'POST /spaces/*/brand_request',
    stored: (state, { own }) => count(state.brand_requests, ({ space_id }) => space_id === own),
  }),
  'a request to represent a brand': kind<BrandAmbassadorForm>({
    ...letter,
    open: ({ app, own }) => app.navigateToBrandAmbassadorRequest({ authorSpaceId: own, brandId: '1' }),
    send: (form, app) => app.sendRequestForm(form),
    request: 'POST /brand_ambassador_requests',
    stored: (state, { own }) => count(state.ambassador_requests, ({ space_id }) => space_id === own),
  }),
  'a complaint': kind<ComplaintForm>({
    open: ({ app, other }) => app.navigateToSpaceComplaintScreen(other, { screen: AppScreens.Spaces }),
    write: form => form.select('fraud'),
    send: form => form.send(),
    text: ({ selectedType }) => selectedType,
    request: 'POST /users/me/complaints',
    stored: (state, { other }) => count(state.complaints, ({ space_id }) => space_id === other),
  }),
  'a new community': kind<SpaceCreateOrEditForm>({
    open: ({ app }) => app.navigateToCreateSpace(),
    write: fillTeaHouse,
    send: form => form.onCreate(),
    text: ({ description }) => description,
    request: 'POST /spaces',
    // Nothing here enters this alias: it has to agree with what fillTeaHouse writes.
    stored: state => count(state.spaces, ({ alias }) => alias === 'tea.house'),
  }),
  'a changed community': kind<SpaceCreateOrEditForm>({
    ...community,
    write: form => form.descriptionField.setValue('Tea for all'),
    text: ({ description }) => description,
    request: 'PATCH /spaces/*',
    stored: state => count(state.spaces, ({ description }) => description === 'Tea for all'),
  }),
  'opening hours': kind<SpaceCreateOrEditForm>({
    ...community,
    write: ({ workScheduleForm: { days } }) => Object.assign(days.sun, { from: '07:07', to: '19:19' }),
    text: ({ workScheduleForm: { days } }) => days.sun.from,
    request: 'PATCH /tabs/*',
    // A tab with the time that write has entered gives true and so 1, a tab without it 0.
    stored: (state, { own }) => Number(tabOf(state, own, 'work_schedule')?.includes('07:07')),
  }),
  contacts: kind<SpaceCreateOrEditForm>({
    ...community,
    write: form => form.emailField.setValue('tea@house.example'),
    text: ({ email }) => email,
    request: 'PATCH /tabs/*',
    stored: (state, { own }) => Number(tabOf(state, own, 'contacts')?.includes('tea@house.example')),
  }),
  'the profile': kind<ProfileEditForm>({
    open: ({ app }) => app.navigateToProfileSettings(),
    write: form => form.descriptionField.setValue('Tea for all'),
    send: form => form.onSave(),
    text: ({ description }) => description,
    request: 'PATCH /spaces/*',
    // A profile's description is stored among the spaces too. The count does not tell it from a
    // community with the same words.
    stored: state => count(state.spaces, ({ description }) => description === 'Tea for all'),
  }),
}

/** Opens one, and waits until what it edits has been read. */
export const openForm = async ({ open }: Kind<SentForm>, place: Place): Promise<SentForm> => {
  open(place)
  // The rows' open returns nothing. The form is taken from the route that is current right
  // afterwards, so open has to navigate without delay to a screen with a form among its params.
  const { form } = (place.app.navigation?.getCurrentRoute()?.params ?? {}) as { form: SentForm }
  const { categoriesField } = form as Partial<SpaceCreateOrEditForm>
  // A form without categoriesField gives undefined as the second store. That does not match a
  // loading store either, so the wait ends at once.
  for (const store of [form, categoriesField])
    await vi.waitFor(() => expect(store).not.toMatchObject({ loading: true }))
  return form
}
