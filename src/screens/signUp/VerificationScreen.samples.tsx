/*
 * Sets up sample states of the verification screen, for a person's form and for a business form.
 * Each sample is a function that makes its form at the first draw and hands the same one over at
 * later draws, so prepared or typed values stay. A prepare step can fill the form, put an error on
 * it or open the sheet at a step before the screen first sees it.
 */
import { runInAction } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { VerificationProfileForm } from '../../models/signUp/VerificationProfileForm'
import { VerificationSpaceForm } from '../../models/spaceForms/VerificationSpaceForm'
import { strings } from '../../translations'
import { VerificationScreen } from './VerificationScreen'

const person = {
  alias: 'anna.lund',
  firstName: 'Anna',
  lastName: 'Lund',
  profession: 'Potter',
  description: 'Bowls and cups from the river clay.\nThe workshop is open on Fridays.',
}

/** A sample is drawn anew whenever a store changes, and its form has to outlive that. */
const screen = (prepare: (form: VerificationProfileForm) => void = () => {}, loading = false) => {
  let form: VerificationProfileForm | undefined
  return () => {
    if (!form) {
      form = new VerificationProfileForm()
      prepare(form)
      // This flag sits in the shared model, not in the form. It is written with false too, so a
      // true set for another sample does not carry over.
      appProvider.application.model.verificationCtrl.setLoading(loading)
    }
    return <VerificationScreen route={{ params: { form } }} />
  }
}

/**
 * One action wraps all five writes, so observers react once, to the finished person.
 */
const fill = (form: VerificationProfileForm) => runInAction(() => void Object.assign(form, person))

const step = (number: number, isFilled: boolean) =>
  screen(form => {
    // Filling comes first, so the sheet opens on fields that already have their values.
    if (isFilled) fill(form)
    form.openBottomSheet(number)
  })

const business = () => {
  let form: VerificationSpaceForm | undefined
  return () => {
    form ??= new VerificationSpaceForm()
    return <VerificationScreen route={{ params: { form } }} />
  }
}

export const samples: Samples = {
  Verification: {
    empty: screen(),
    full: screen(fill),
    loading: screen(fill, true),
    failed: screen(form => {
      form.setDataFromSocial({ name: 'Anna' })
      form.aliasField.setValue('@anna')
      form.aliasField.setError(strings('nickname.exists.error'))
      form.markIsDirty()
    }),
  },
  'Verification business': { empty: business() },
  'Verification step 1': { empty: step(1, false), full: step(1, true) },
  'Verification step 2': { empty: step(2, false) },
  'Verification step 5': { full: step(5, true) },
}
