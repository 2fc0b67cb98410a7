/*
 * Renders nothing, whatever style or width it is given.
 */
import type { StyleProp, ViewStyle } from 'react-native'

export const ProfilePublicSelector = (_: { style?: StyleProp<ViewStyle>; fullWidth?: boolean }) => null
