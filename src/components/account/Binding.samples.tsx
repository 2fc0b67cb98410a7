/*
 * Lists the states in which the phone and provider bindings can be looked at on a sample sheet.
 * Each sample makes a real binding model, puts it into the wanted state and hands it to the real
 * block, so no server answer is needed to see that state.
 */
import { runInAction } from 'mobx'
import { useState } from 'react'
import { SampleSheet } from '../../dev/SampleSheet'
import type { Samples } from '../../dev/samples'
import { PhoneBinding } from '../../models/account/PhoneBinding'
import { ProviderBinding } from '../../models/account/ProviderBinding'
import { PhoneBindingBlock } from './PhoneBindingBlock'
import { ProfileSocialProviderBlock } from './ProfileSocialProviderBlock'

/** A number, as far as its confirmation has come. */
const Phone = ({ prepare }: { prepare?: (binding: PhoneBinding) => void }) => {
  // The function given to `useState` runs on the first render, so later renders keep the same
  // binding and do not undo what was typed into it.
  const [binding] = useState(() => {
    const made = new PhoneBinding()
    runInAction(() => prepare?.(made))
    return made
  })
  return (
    <SampleSheet>
      <PhoneBindingBlock binding={binding} />
    </SampleSheet>
  )
}

const Provider = ({ isBusy = false }) => {
  const [binding] = useState(() => new ProviderBinding())
  binding.providerProcessing = isBusy
  return (
    <SampleSheet>
      <ProfileSocialProviderBlock binding={binding} onBound={() => {}} />
    </SampleSheet>
  )
}

const phone = '+1 202 555 0107'
/**
 * `phoneConfirmationVisible` makes the block show the code step instead of the number.
 */
const awaitsCode = { newPhone: phone, phoneConfirmationVisible: true }

export const samples: Samples = {
  'PhoneBinding number': {
    empty: () => <Phone />,
    failed: () => (
      <Phone
        prepare={binding => {
          // The number stops short, and its field is marked as dirty as if the user had touched
          // it.
          binding.newPhone = '+1 202 55'
          binding.newPhoneField.markAsDirty()
        }}
      />
    ),
    full: () => <Phone prepare={binding => Object.assign(binding, { newPhone: phone })} />,
  },
  'PhoneBinding code': {
    empty: () => (
      <Phone
        prepare={binding => {
          Object.assign(binding, awaitsCode)
          // Of the code samples this one starts the countdown, so it shows the resend button
          // waiting.
          binding.countdown.start()
        }}
      />
    ),
    loading: () => (
      <Phone
        prepare={binding => Object.assign(binding, awaitsCode, { phoneConfirmCode: '1234', sending: true })}
      />
    ),
    full: () => <Phone prepare={binding => Object.assign(binding, awaitsCode, { phoneConfirmCode: '12' })} />,
  },
  ProviderBinding: { loading: () => <Provider isBusy />, full: () => <Provider /> },
}
