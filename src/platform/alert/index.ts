import { Alert as SystemAlert } from 'react-native'
import type { Alert } from './types'

export const showAlert = ({ title, text, buttons }: Alert): void =>
  SystemAlert.alert(title, text, buttons, { cancelable: false })

/** A phone keeps everybody out of what lies under its alerts. */
export const isAlertShown = (): boolean => false
