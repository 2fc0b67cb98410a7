import { strings } from '../../translations'
import { FormInputBlock, type FormInputBlockProps } from './FormInputBlock'

/** Takes the one-time code of a text message, which the phone may fill in. */
export const CodeInput = (props: Omit<FormInputBlockProps, 'type'>) => (
  <FormInputBlock
    autofocus
    secureTextEntry
    type="pincode"
    autoComplete="one-time-code"
    // The keyboard's own key would take the focus away.
    onSubmit={() => {}}
    placeholder={strings('login.code')}
    {...props}
  />
)
