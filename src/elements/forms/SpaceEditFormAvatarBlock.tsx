/*
 * Shows a form's picture with its label and, if the check failed, an error below. A press opens
 * the media selector, which gets the field's setter to hand the choice back, and the observer then
 * draws the new value. No limit goes to the label, so it has no counter, yet it still reads the
 * value's length: the value must be a string, not null.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { AddOrEditAvatar } from './AddOrEditAvatar'
import { FormInputLabel } from './FormInputLabel'

interface SpaceEditFormAvatarBlockProps {
  /** Holds the picture's address. */
  field: ProxyField
  /** For people; places have corners. */
  rounded?: boolean
  required?: boolean
}

/** Where a form lets the user choose a picture. */
export const SpaceEditFormAvatarBlock = observer(
  ({ field, rounded, required }: SpaceEditFormAvatarBlockProps) => {
    // An untouched field shows no error even while invalid, so a new form doesn't open with an
    // alert.
    const failed = field.isDirty && !field.isValid
    // The setter is passed as a bare function, so it has to work without being called on the
    // field.
    const choose = () => appProvider.application.showMediaSelector(field.setValue, { needCrop: true })
    return (
      <View ref={field.placeRef} style={styles.block}>
        <FormInputLabel
          labelText={strings('common.photo.select')}
          requiredText={required && strings('common.required')}
          field={field}
        />
        <AddOrEditAvatar imgUri={field.value} rounded={rounded} error={failed} handleChangeAvatar={choose} />
        {failed && (
          <AppText
            role="alert"
            weight="500"
            lineHeight={16}
            color={Theme.errorTextColor}
            style={styles.error}
          >
            {strings('common.photo.add')}
          </AppText>
        )}
      </View>
    )
  },
)

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  error: { marginTop: Theme.space8 },
})
