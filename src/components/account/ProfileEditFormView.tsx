/*
 * Shows the profile form as a page of fields that are not edited in place: a press opens the
 * bottom sheet of the matching step. The form model holds the fields and the open step, and this
 * view keeps no state. Two presses differ: the phone has to be prepared first, and the interests
 * have a screen of their own.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { SpaceEditFormAvatarBlock } from '../../elements/forms/SpaceEditFormAvatarBlock'
import { type ProfileEditForm, ProfileEditSteps } from '../../models/account/ProfileEditForm'
import { strings } from '../../translations'
import { PHONE_DEFAULT_VALUE } from '../../utils/phoneNumber'
import { Theme } from '../../utils/theme'
import { EmailBlock, WebSiteBlock } from '../spaceForms/contactFields'
import { Interests } from './Interests'
import { personalFields } from './personalFields'

/** All that the user tells of themselves. A tap on any of it opens its step. */
export const ProfileEditFormView = observer(({ form }: { form: ProfileEditForm }) => {
  const { interestGroups, phone, provider } = form
  // Gives the press as an object of props, to be spread into a block or handed to one of
  // `personalFields`. Those are called as plain functions, so what they read from the form while
  // being called is followed by this observer.
  const opens = (step: number) => ({ onPress: () => form.openBottomSheet(step) })
  const openPhone = () => {
    // This comes before the sheet opens, so that the phone step finds its number set from its
    // first render.
    phone.setInitialPhone()
    form.openBottomSheet(ProfileEditSteps.Phone)
  }
  // `setFromClone` is handed over as a bare function, so it must work without `interestGroups` as
  // its `this`.
  const chooseInterests = () =>
    appProvider.application.navigateToProfileInterests(interestGroups, interestGroups.setFromClone)
  return (
    <View style={styles.page}>
      <SpaceEditFormAvatarBlock rounded field={form.avatarField} />
      {personalFields.FirstName(form, opens(ProfileEditSteps.FirstName))}
      {personalFields.LastName(form, opens(ProfileEditSteps.LastName))}
      {personalFields.Nickname(form, opens(ProfileEditSteps.Nickname))}
      {personalFields.Profession(form, opens(ProfileEditSteps.Profession))}
      {personalFields.Description(form, {
        ...opens(ProfileEditSteps.Description),
        placeholder: strings('tell.yourself'),
      })}
      <FormFieldBlock
        type="phone"
        field={form.phoneField}
        label={strings('form.phone.label')}
        placeholder={strings('form.phone.add')}
        defaultValue={PHONE_DEFAULT_VALUE}
        onPress={openPhone}
      />
      <ButtonOutlined text={provider.title} {...opens(ProfileEditSteps.Social)} style={styles.button} />
      <EmailBlock field={form.emailField} {...opens(ProfileEditSteps.Email)} />
      <WebSiteBlock field={form.websiteField} {...opens(ProfileEditSteps.WebSite)} />
      <AppText role="heading" weight="600" style={styles.title}>
        {strings('info.additional')}
      </AppText>
      <Interests ctrl={interestGroups} />
      <ButtonOutlined
        text={strings(interestGroups.selected.length ? 'interests.change' : 'interests.specify')}
        onPress={chooseInterests}
        style={styles.button}
      />
    </View>
  )
})

const { aligned } = Theme

/**
 * `button` gives the two outlined buttons the same lower shape, and the page's gap does the
 * spacing between blocks.
 */
const styles = StyleSheet.create({
  page: { gap: Theme.space16 },
  button: { height: aligned(36), borderRadius: aligned(10) },
  title: { textTransform: 'uppercase' },
})
