/*
 * Presets the shared button for info sheets. Other props are spread last and can override
 * `withShadow`, while a passed style is added to the preset one.
 */
import { StyleSheet } from 'react-native'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Button, type ButtonProps } from '../buttons/Button'

/** The main button of an info sheet. */
export const SheetAction = ({ text = strings('common.continue'), style, ...rest }: Partial<ButtonProps>) => (
  <Button withShadow text={text} style={[styles.button, style]} {...rest} />
)

const styles = StyleSheet.create({ button: { height: Theme.aligned(36), marginTop: Theme.space8 } })
