/*
 * Collects name, phone and mail for a new contact and hands the saving to the form from the route.
 * One table of inputs drives both the layout and the way focus travels from field to field. The
 * keyboard's submit on the last field and the save button call the same createContact, so there is
 * a single path for saving.
 */
import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { FormInputBlock } from '../../elements/forms/FormInputBlock'
import { FormInputLabel } from '../../elements/forms/FormInputLabel'
import { useWayOut } from '../../elements/forms/useWayOut'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import type { ContactCreateForm } from '../../models/contacts/ContactCreateForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  route: { params: { form: ContactCreateForm } }
}

/** Adds somebody to the phone book. */
export const ContactCreateScreen = observer(({ route }: Props) => {
  const { form } = route.params
  const leave = useWayOut(form, { question: 'form.reset' })
  // The order here is the order on the screen and the order of focus. `as const` keeps the keys
  // and types literal, and lets the `in` checks below tell the entries apart. Those checks ask
  // whether a property is present, not whether it is filled: the mail field's empty placeholder
  // stays empty, while the names, which have none, show their label instead.
  const inputs = [
    { key: 'profile.firstname.add', field: form.firstNameField, type: 'text', isRequired: true },
    { key: 'profile.lastname.add', field: form.lastNameField, type: 'text', isRequired: true },
    { key: 'common.number', field: form.phoneField, type: 'phone', placeholder: '+' },
    { key: 'common.mail', field: form.emailField, type: 'email', placeholder: '' },
  ] as const
  // Submitting moves the focus on until the last entry: with four inputs, 0 to 2 focus the next
  // one, and for 3 the test 3 + 1 < 4 fails, so createContact runs. If the next input is not
  // mounted, the optional chaining does nothing.
  return (
    <Screen>
      <ScreenHeader centered title={form.title} left={{ icon: 'back', onPress: leave }} />
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <ScrollListWithShadow
          listType="ScrollView"
          scrollViewProps={{ contentContainerStyle: styles.content }}
        >
          {inputs.map(({ key, field, type, ...input }, at) => (
            <View key={key}>
              <FormInputLabel
                labelText={strings(key)}
                requiredText={'isRequired' in input && strings('common.required')}
                field={field}
              />
              <FormInputBlock
                type={type}
                field={field}
                label={strings(key)}
                placeholder={'placeholder' in input ? input.placeholder : strings(key)}
                autoCapitalize="sentences"
                onSubmit={
                  at + 1 < inputs.length
                    ? () => inputs[at + 1]?.field.inputRef.current?.focus()
                    : form.createContact
                }
              />
            </View>
          ))}
        </ScrollListWithShadow>
      </KeyboardAvoidingView>
      <FloatButton text={strings('common.save')} loading={form.sending} onPress={form.createContact} />
    </Screen>
  )
})

/**
 * The save button is a sibling of the scroll area and not part of its content, so the large bottom
 * padding leaves room beneath the last field.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    gap: Theme.space16,
    paddingTop: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingBottom: Theme.aligned(120),
  },
})
