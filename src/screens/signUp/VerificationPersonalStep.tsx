/*
 * Lays out the avatar and the fields of a personal profile on one page. The text fields are not
 * given a submit handler here but an onPress that asks the form to open its bottom sheet at the
 * matching step, while the avatar block gets its form field directly.
 */
import { StyleSheet, View } from 'react-native'
import { personalFields } from '../../components/account/personalFields'
import { AppText } from '../../elements/AppText'
import { SpaceEditFormAvatarBlock } from '../../elements/forms/SpaceEditFormAvatarBlock'
import {
  VerificationFormSteps,
  type VerificationProfileForm,
} from '../../models/signUp/VerificationProfileForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** The page of a new personal profile. A tap on a field opens its step. */
export const VerificationPersonalStep = ({ form }: { form: VerificationProfileForm }) => {
  // Builds the props for one field without opening anything yet:
  // opens(VerificationFormSteps.LastName) returns an onPress that passes that step to
  // openBottomSheet when tapped. Field and step must be paired correctly, or a tap opens the wrong
  // question.
  const opens = (step: number) => ({ onPress: () => form.openBottomSheet(step) })
  return (
    <View style={styles.page}>
      <SpaceEditFormAvatarBlock rounded field={form.avatarField} />
      {personalFields.Nickname(form, opens(VerificationFormSteps.Nickname))}
      {personalFields.FirstName(form, {
        ...opens(VerificationFormSteps.FirstName),
        label: strings('profile.firstname.add'),
      })}
      {personalFields.LastName(form, {
        ...opens(VerificationFormSteps.LastName),
        label: strings('profile.lastname.add'),
      })}
      {personalFields.Profession(form, opens(VerificationFormSteps.Profession))}
      {personalFields.Description(form, opens(VerificationFormSteps.Description))}
      <AppText size={12} lineHeight={14} color={Theme.grayIconColor} style={styles.note}>
        {strings('verification.required')}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { gap: Theme.space20 },
  note: { textAlign: 'center' },
})
