/*
 * Draws the profile form, its step sheets and the choice of interests in their various states.
 * `settings` and `choice` each return a function that draws, and keep the form or choice in the
 * closure around it. The first drawing makes the store and runs the preparing steps in the order
 * given; later drawings use the same store again.
 */
import { runInAction } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { InterestGroups } from '../../models/account/InterestGroups'
import { InterestsChoice } from '../../models/account/InterestsChoice'
import { ProfileEditForm, ProfileEditSteps as Steps } from '../../models/account/ProfileEditForm'
import { Space } from '../../models/spaces/Space'
import { InterestsSelectorScreen } from './InterestsSelectorScreen'
import { ProfileSettingsScreen } from './ProfileSettingsScreen'

const picture = addressOf(require('../../../backend/media/places/lake_cover.jpg'))

/**
 * Each entry is a key, a title and the names of its interests, 17 in all. The long Russian name
 * and the Arabic one show how the layout copes with wrapping and with text that runs from right to
 * left.
 */
const groups = [
  ['active', 'Active life', ['Running', 'Cycling', 'Скалолазание и горные походы', 'Yoga', 'Football']],
  ['hobby', 'Hobby', ['Photography', 'Cooking', 'العناية بالحدائق', 'Board games', 'Music', 'Chess']],
  ['leisure', 'Leisure', ['Cinema', 'Theatre', 'Travel', 'Coffee', 'Concerts', 'Restaurants']],
] as const

/**
 * The names serve as ids, so no name may appear twice.
 */
const interests = (selected: number) => {
  const list = new InterestGroups()
  list.setFromApi(
    groups.map(([key, name, names]) => ({
      id: key,
      key: `interest_groups.${key}`,
      name,
      interests: names.map(interest => ({ id: interest, name: interest })),
    })),
  )
  // `selected` counts over the interests of all groups together, not per group. With 0 none is
  // marked, and a number above 17 would just mark them all.
  for (const interest of list.interests.slice(0, selected)) interest.setSelected(true)
  return list
}

type Prepare = (form: ProfileEditForm) => void

/** A sample is drawn anew whenever a store changes, and its form has to outlive that. */
const settings = (...prepare: Prepare[]) => {
  // Lives outside the drawing function. Made inside it, the form would be new at each redraw and
  // lose what was prepared or typed.
  let form: ProfileEditForm | undefined
  return () => {
    // `??=` runs the action on the first drawing alone. The action groups the changes, so
    // observers see the profile and the form when all steps are done.
    form ??= runInAction(() => {
      const { profile } = appProvider.application.model
      profile.setFromApi({ id: '1', first_name: 'Emma', last_name: 'Lind', phone: '+12025550101' })
      const made = new ProfileEditForm()
      for (const step of prepare) step(made)
      return made
    })
    return <ProfileSettingsScreen route={{ params: { form } }} />
  }
}

/**
 * The source comes first and the interests and picture are laid over it, so this step goes ahead
 * of those that open a sheet.
 */
const fill: Prepare = form => {
  const { profile } = appProvider.application.model
  form.setSource(
    profile,
    new Space({ id: '1', alias: 'emma.lind', profession: 'Coffee roaster', website: 'lantern.example' }),
  )
  form.interestGroups.setFromClone(interests(4))
  form.avatarField.setValue(picture)
}

/**
 * Opens the sheet at a step of the form. Listed after `fill`, so the sheet opens on a form that
 * already has its values.
 */
const at =
  (step: number): Prepare =>
  form =>
    form.openBottomSheet(step)

/**
 * Keeps its choice between drawings as `settings` keeps its form. `prepare` does nothing unless
 * the sample asks for a loading or failed state.
 */
const choice = (selected: number, prepare: (made: InterestsChoice) => void = () => {}) => {
  let made: InterestsChoice | undefined
  return () => {
    if (!made) {
      made = new InterestsChoice(interests(selected))
      prepare(made)
    }
    // Nobody is waiting for the result here, so `onSave` does nothing.
    return <InterestsSelectorScreen route={{ params: { choice: made, onSave() {} } }} />
  }
}

export const samples: Samples = {
  'Profile settings': {
    full: settings(fill),
    empty: settings(form => form.markIsDirty()),
    loading: settings(form => form.setLoading(true)),
    failed: settings(form => form.setFailed(true)),
  },
  'Profile settings step description': { empty: settings(fill, at(Steps.Description)) },
  'Profile settings step phone': { full: settings(fill, at(Steps.Phone)) },
  'Profile settings step account': {
    full: settings(fill, at(Steps.Social)),
    loading: settings(fill, at(Steps.Social), form => form.provider.setProviderProcessing(true)),
  },
  Interests: {
    full: choice(3),
    empty: choice(10),
    loading: choice(0, made => made.setLoading(true)),
    failed: choice(0, made => made.setFailed(true)),
  },
}
