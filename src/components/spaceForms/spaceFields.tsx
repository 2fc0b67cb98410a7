/*
 * Pairs each typed step of a space form with a function that draws its input, bound to the
 * matching field of the form. The caller passes the behaviour, so the same input can serve as a
 * button or as an editor.
 */
import type { ReactNode } from 'react'
import { CreateSpaceDescriptionBlock } from '../../elements/forms/CreateSpaceDescriptionBlock'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { FormNickname } from '../../elements/forms/FormNickname'
import { MAX_NAME_LENGTH, type SpaceForm } from '../../models/spaceForms/SpaceForm'
import { strings } from '../../translations'
import { type Behaviour, EmailBlock, PhoneNumberBlock, WebSiteBlock } from './contactFields'

type TypedStep = 'Name' | 'Nickname' | 'Phone' | 'Email' | 'WebSite' | 'Description'

/** What is typed of a space, in the order of the steps. */
export const spaceFields: Record<TypedStep, (form: SpaceForm, behaviour: Behaviour) => ReactNode> = {
  // One constant sets both the counter and the input's own limit, so the two cannot disagree.
  Name: (form, behaviour) => (
    <FormFieldBlock
      required
      field={form.nameField}
      label={strings('space.name')}
      placeholder={strings('space.name.add')}
      counter={{ limit: MAX_NAME_LENGTH }}
      maxLength={MAX_NAME_LENGTH}
      {...behaviour}
    />
  ),
  // A fixed alias disables the input and also loses its press handler, so a press has nothing to
  // call.
  Nickname: (form, { onPress, onSubmit }) => (
    <FormNickname
      field={form.aliasField}
      disabled={form.aliasIsFixed}
      onPress={form.aliasIsFixed ? undefined : onPress}
      onSubmit={onSubmit}
    />
  ),
  Phone: (form, behaviour) => <PhoneNumberBlock field={form.phoneField} {...behaviour} />,
  Email: (form, behaviour) => <EmailBlock field={form.emailField} {...behaviour} />,
  WebSite: (form, behaviour) => <WebSiteBlock field={form.websiteField} {...behaviour} />,
  // Takes `onPress` alone: an `onSubmit` passed for this step has no effect.
  Description: (form, { onPress }) => (
    <CreateSpaceDescriptionBlock
      required
      field={form.descriptionField}
      placeholder={strings('space.description.add')}
      onPress={onPress}
    />
  ),
}
