import type { StyleProp, TextStyle } from 'react-native'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'

interface FormErrorProps {
  text?: string
  style?: StyleProp<TextStyle>
}

/** What is wrong with a choice that has no input of its own. */
export const FormError = ({ text, style }: FormErrorProps) =>
  text ? (
    <AppText role="alert" color={Theme.errorTextColor} style={style}>
      {text}
    </AppText>
  ) : null
