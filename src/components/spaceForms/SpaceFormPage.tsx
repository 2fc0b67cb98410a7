/*
 * Shows the whole space form as one page, where fields and buttons lead to the matching step of
 * the bottom sheet. The avatar and the cover are the exception: they are handed their fields
 * directly. Categories and schedule show what is chosen so far above a button, whose text and
 * warning depend on the form's state. Being an observer, the page follows the edits made in the
 * steps.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FormError } from '../../elements/forms/FormError'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { SpaceEditFormAvatarBlock } from '../../elements/forms/SpaceEditFormAvatarBlock'
import { SpaceCreateOrEditSteps, type SpaceForm } from '../../models/spaceForms/SpaceForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { WorkSchedule } from '../spacePage/WorkSchedule'
import { ContactsRow } from '../spaces/ContactsRow'
import { CategoryChips } from './CategoryChips'
import { SpaceCoverAvatar } from './SpaceCoverAvatar'
import { spaceFields } from './spaceFields'

/** All that is told of a space. A tap on any of it opens its step. */
export const SpaceFormPage = observer(({ form }: { form: SpaceForm }) => {
  const { categoriesField, workScheduleForm, isNewSpace } = form
  // Takes the step now and returns the handler for later. Calling openBottomSheet directly in the
  // markup would open the sheet during rendering.
  const opens = (step: number) => () => form.openBottomSheet(step)
  // Speaks of a change only for an existing space with something checked. A new space with two
  // categories checked gives false, so its button still says select, although the chips are shown
  // above it.
  const changesCategories = !isNewSpace && categoriesField.hasChecked
  // The same rule for the schedule: both an existing space and some hours are needed before the
  // button speaks of changing.
  const changesSchedule = !isNewSpace && !workScheduleForm.isEmpty
  // begin runs before the sheet opens. It is the same call that the add button makes on the
  // question screen of WorkScheduleInfo.
  const openSchedule = () => {
    workScheduleForm.begin()
    form.openBottomSheet(SpaceCreateOrEditSteps.Schedule)
  }
  // The two groups treat errors differently. Category errors appear for new and existing spaces
  // alike, while the schedule's warning and error text appear only for an existing one. The
  // address field takes its value from the form but opens the location step, where the typing is
  // done.
  return (
    <View style={styles.page}>
      <SpaceEditFormAvatarBlock required field={form.avatarField} />
      <SpaceCoverAvatar field={form.coverField} />
      {spaceFields.Name(form, { onPress: opens(SpaceCreateOrEditSteps.Name) })}
      {spaceFields.Nickname(form, { onPress: opens(SpaceCreateOrEditSteps.Nickname) })}
      {spaceFields.Phone(form, { onPress: opens(SpaceCreateOrEditSteps.Phone) })}
      {spaceFields.Email(form, { onPress: opens(SpaceCreateOrEditSteps.Email) })}
      {spaceFields.WebSite(form, { onPress: opens(SpaceCreateOrEditSteps.WebSite) })}
      {spaceFields.Description(form, { onPress: opens(SpaceCreateOrEditSteps.Description) })}
      <FormFieldBlock
        required
        field={form.addressField}
        label={strings('space.address')}
        placeholder={strings('space.address.add')}
        onPress={opens(SpaceCreateOrEditSteps.Location)}
      />
      <View ref={categoriesField.placeRef} style={styles.group}>
        {categoriesField.hasChecked && (
          <View>
            <AppText weight="500">{strings('space.category')}</AppText>
            <CategoryChips wrapped list={categoriesField} />
          </View>
        )}
        <ButtonOutlined
          text={strings(changesCategories ? 'space.category.change' : 'space.category.select')}
          warning={categoriesField.isError}
          onPress={opens(SpaceCreateOrEditSteps.Topics)}
          style={styles.button}
        />
        {categoriesField.isError && <FormError text={strings('space.category.error')} />}
      </View>
      <View ref={workScheduleForm.placeRef} style={styles.group}>
        {!workScheduleForm.isEmpty && (
          <View>
            <ContactsRow label={strings('common.schedule')} />
            <WorkSchedule item={workScheduleForm.serialize()} />
          </View>
        )}
        <ButtonOutlined
          text={strings(changesSchedule ? 'common.schedule.change' : 'common.schedule.add')}
          warning={!isNewSpace && !workScheduleForm.isValid}
          onPress={openSchedule}
          style={styles.button}
        />
        {!isNewSpace && <FormError text={workScheduleForm.error} />}
      </View>
      {isNewSpace && (
        <AppText size={12} lineHeight={14} color={Theme.grayIconColor} style={styles.note}>
          {strings('verification.required')}
        </AppText>
      )}
    </View>
  )
})

const { aligned } = Theme

/**
 * The page's gap separates the sections; the group's own gap sets the distance between a button,
 * what was chosen above it and the error below it.
 */
const styles = StyleSheet.create({
  page: { gap: Theme.space20 },
  group: { gap: Theme.space8 },
  button: { height: aligned(36), borderRadius: aligned(10) },
  note: { textAlign: 'center' },
})
