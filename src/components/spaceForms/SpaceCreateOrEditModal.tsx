/*
 * Lists the steps of the space form inside a StepSheet, which receives the same form as they do.
 * The first six wrap a single text input built by spaceFields, some with a hint; the last three
 * are components that handle location, categories and opening hours themselves.
 */
import { StepSheet } from '../../elements/forms/StepSheet'
import { TextStep } from '../../elements/forms/TextStep'
import type { SpaceForm } from '../../models/spaceForms/SpaceForm'
import { strings } from '../../translations'
import { SpaceLocationSelector } from './SpaceLocationSelector'
import { spaceFields } from './spaceFields'
import { TopicsSelector } from './TopicsSelector'
import { WorkScheduleInfo } from './WorkScheduleInfo'

/** The form of a space, one step at a time. */
export const SpaceCreateOrEditModal = ({ form }: { form: SpaceForm }) => {
  // All six text steps share this object, so submitting from any of them calls the same
  // form.submit. SpaceFormPage gives these builders an onPress instead, which opens the step.
  const behaviour = { onSubmit: form.submit }
  return (
    <StepSheet form={form}>
      <TextStep hint={strings('profile.info.add.language.recommend')}>
        {spaceFields.Name(form, behaviour)}
      </TextStep>
      <TextStep hint={strings('nickname.info')}>{spaceFields.Nickname(form, behaviour)}</TextStep>
      <TextStep>{spaceFields.Phone(form, behaviour)}</TextStep>
      <TextStep>{spaceFields.Email(form, behaviour)}</TextStep>
      <TextStep>{spaceFields.WebSite(form, behaviour)}</TextStep>
      <TextStep hint={strings('space.description.info')}>{spaceFields.Description(form, behaviour)}</TextStep>
      <SpaceLocationSelector form={form} />
      <TopicsSelector form={form} />
      <WorkScheduleInfo form={form} />
    </StepSheet>
  )
}
