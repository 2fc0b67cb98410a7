/*
 * Builds sample states of the screens for creating and editing a community, and of the topics
 * modal. Each sample is a list of small prepare steps that are run in order on a fresh form, and a
 * screen sample then keeps that form for its later draws. Filling, marking as stored and opening a
 * sheet step can so be combined freely.
 */
import { runInAction } from 'mobx'
import { Opening } from '../../components/modals/Modals.samples'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { SpaceCreateOrEditForm } from '../../models/spaceForms/SpaceCreateOrEditForm'
import { SpaceCreateOrEditSteps as Steps } from '../../models/spaceForms/SpaceForm'
import { strings } from '../../translations'
import { SpaceCreateScreen } from './SpaceCreateScreen'
import { SpaceEditScreen } from './SpaceEditScreen'

const picture = addressOf(require('../../../backend/media/places/lake_cover.jpg'))

/**
 * Short and long names in several scripts, one of them written right to left, try out how the
 * topics wrap and align.
 */
const topics = ['Cafés', 'Спорт и здоровье', 'Books', 'الموسيقى', 'Education of children and adults', 'Art']

type Prepare = (form: SpaceCreateOrEditForm) => void

/**
 * The topics are put in first, with ids "0" to "5", because a step such as fill picks from the
 * loaded list. The steps then run in one action, so observers see just the final form.
 */
const formWith = (prepare: Prepare[]) => {
  const form = new SpaceCreateOrEditForm()
  form.categoriesField.syncFromApi(topics.map((name, at) => ({ id: `${at}`, name })))
  runInAction(() => {
    for (const step of prepare) step(form)
  })
  return form
}

/** A sample is drawn anew whenever a store changes, and its form has to outlive that. */
const screen = (View: typeof SpaceCreateScreen | typeof SpaceEditScreen, ...prepare: Prepare[]) => {
  let form: SpaceCreateOrEditForm | undefined
  return () => {
    form ??= formWith(prepare)
    return <View route={{ params: { form, id: '1' } }} />
  }
}

const fill: Prepare = form => {
  // These are plain properties of the form. Address, topics and hours belong to objects inside it
  // and are set through those below.
  Object.assign(form, {
    avatar: picture,
    cover: picture,
    name: 'Tea House',
    alias: 'tea.house',
    phone: '+1 202 555 0123',
    email: 'tea@house.example',
    website: 'tea.example',
    description: 'Forty kinds of tea.\nThe garden is open in summer.',
  })
  const { geoAutocompleteCtrl, categoriesField, workScheduleForm } = form
  geoAutocompleteCtrl.setPlace({ address: 'Harbour Street 5, Lindhaven', latitude: 55.68, longitude: 12.57 })
  // The slice is a copy, so the loop keeps its three topics even if toggling changes the list.
  for (const category of categoriesField.list.slice(0, 3)) categoriesField.toggle(category)
  // Monday gets both ends, 09:00 to 21:00. Tuesday gets a start alone, and its end stays as the
  // form made it.
  const { mon, tue } = workScheduleForm.days
  Object.assign(mon, { from: '09:00', to: '21:00' })
  Object.assign(tue, { from: '09:00' })
}

/**
 * Being the owner is what makes the edit screen draw its delete button. The id equals the one in
 * the route.
 */
const stored: Prepare = form => {
  form.id = '1'
  form.isOwner = true
}

/**
 * Takes the step number now and the form later: at(Steps.Name) is itself a prepare step. It stands
 * last in the lists, so the sheet opens on a form that is ready.
 */
const at =
  (step: number): Prepare =>
  form =>
    form.openBottomSheet(step)

export const samples: Samples = {
  'Community new': {
    empty: screen(SpaceCreateScreen),
    full: screen(SpaceCreateScreen, fill),
    loading: screen(SpaceCreateScreen, fill, form => form.setSending(true)),
    failed: screen(SpaceCreateScreen, form => {
      form.aliasField.setValue('@tea')
      form.aliasField.setError(strings('nickname.exists.error'))
      form.markIsDirty()
    }),
  },
  'Community edit': {
    full: screen(SpaceEditScreen, fill, stored),
    loading: screen(SpaceEditScreen, form => form.setLoading(true)),
    failed: screen(SpaceEditScreen, form => form.setFailed(true)),
  },
  'Community step name': { full: screen(SpaceCreateScreen, fill, at(Steps.Name)) },
  'Community step address': {
    empty: screen(SpaceCreateScreen, at(Steps.Location)),
    full: screen(SpaceCreateScreen, fill, at(Steps.Location)),
    failed: screen(
      SpaceCreateScreen,
      form => {
        // The address is written past setPlace, so no coordinates come with it.
        form.geoAutocompleteCtrl.field.setFocused(true)
        Object.assign(form.geoAutocompleteCtrl, { address: 'Atlantis', isDone: true })
      },
      at(Steps.Location),
    ),
  },
  'Community step topics': {
    empty: screen(SpaceCreateScreen, at(Steps.Topics)),
    full: screen(SpaceCreateScreen, fill, at(Steps.Topics)),
    loading: screen(SpaceCreateScreen, form => form.categoriesField.setLoading(true), at(Steps.Topics)),
    failed: screen(SpaceCreateScreen, form => form.categoriesField.setFailed(true), at(Steps.Topics)),
  },
  'Community topics': {
    // Here the form is made inside the callback, so each call of it starts with a new form.
    empty: () => <Opening open={app => app.showSelectTopicsModal(formWith([]))} />,
    full: () => <Opening open={app => app.showSelectTopicsModal(formWith([fill]))} />,
  },
  'Community step hours': {
    empty: screen(SpaceCreateScreen, at(Steps.Schedule)),
    full: screen(SpaceCreateScreen, fill, form => form.workScheduleForm.begin(), at(Steps.Schedule)),
  },
}
