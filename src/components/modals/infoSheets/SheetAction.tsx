/*
 * Wraps the general button with the height, shadow and default text that info sheets use.
 */
import { StyleSheet } from 'react-native'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { Button, type ButtonProps } from '../../buttons/Button'
import { hitSlopAround } from '../../Touchable'

/**
 * Shared by the style and the touch area, which would disagree if one changed alone. A height
 * passed through style does not reach the touch area.
 */
const HEIGHT = Theme.aligned(36)

/** The main button of an info sheet. */
export const SheetAction = ({ text = strings('common.continue'), style, ...rest }: Partial<ButtonProps>) => (
  <Button
    withShadow
    text={text}
    hitSlop={hitSlopAround(Theme.windowWidth, HEIGHT)}
    style={[styles.button, style]}
    {...rest}
  />
)

const styles = StyleSheet.create({ button: { height: HEIGHT, marginTop: Theme.space8 } })
