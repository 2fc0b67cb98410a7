/*
 * Sample screens for the form blocks in three states: empty, filled and failed. Blocks turns the
 * two flags into start values and an error, and useField wraps each value in a real ProxyField, so
 * the inputs can be typed in as in a form.
 */
import { observable, runInAction } from 'mobx'
import { useState } from 'react'
import { addressOf } from '../../dev/addressOf'
import { SampleSheet } from '../../dev/SampleSheet'
import type { Samples } from '../../dev/samples'
import { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { CreateSpaceDescriptionBlock } from './CreateSpaceDescriptionBlock'
import { FormNickname } from './FormNickname'
import { SpaceEditFormAvatarBlock } from './SpaceEditFormAvatarBlock'
import { Tooltip } from './Tooltip'

/**
 * The initialiser runs once per mount, so a later change of value or error has no effect. Being a
 * hook, it must be called in the same order on every render.
 */
const useField = (value: string, error?: string) =>
  useState(() => {
    const form = observable.box(value)
    const field = new ProxyField({
      getter: () => form.get(),
      setter: next => runInAction(() => form.set(next)),
      validator: () => error,
    })
    // An input shows a validator's error only on a dirty field, so without this the failed sample
    // would look untouched.
    if (error) field.markAsDirty()
    return field
  })[0]

const picture = require('../../../assets/images/default_avatar/default_avatar.png')

const Blocks = ({ filled, failed }: { filled?: boolean; failed?: boolean }) => {
  const error = failed ? strings('verification.require.error') : undefined
  const text = filled ? strings('profile.info.add.language.recommend') : ''
  return (
    <SampleSheet>
      <SpaceEditFormAvatarBlock
        required
        rounded={!failed}
        field={useField(filled ? addressOf(picture) : '', error)}
      />
      <FormNickname disabled={filled} field={useField(filled ? '@anna.lund' : '@', error)} />
      <CreateSpaceDescriptionBlock
        required
        field={useField(text, error)}
        placeholder={strings('space.description.add')}
      />
    </SampleSheet>
  )
}

export const samples: Samples = {
  'Form blocks': {
    empty: () => <Blocks />,
    // The tooltip is placed by a fixed offset, which has to follow when the blocks above change
    // height.
    full: () => (
      <>
        <Blocks filled />
        <Tooltip text={strings('nickname.forbidden')} action={() => {}} style={{ top: 385 }} />
      </>
    ),
    failed: () => <Blocks failed />,
  },
}
