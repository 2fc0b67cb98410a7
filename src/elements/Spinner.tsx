import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native'
import { strings } from '../translations'
import { Theme } from '../utils/theme'

/** Something is on its way, which a screen reader says too. Inside a control that says so itself, hide it. */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator color={Theme.tintColor} accessibilityLabel={strings('common.loading')} {...props} />
)
