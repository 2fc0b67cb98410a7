import { observable, runInAction } from 'mobx'
import type { Alert } from './types'

/** A browser's own dialogs stop the whole page, so the application draws these, the oldest first. */
export const alerts = observable.array<Alert>([], { deep: false })

export const showAlert = (alert: Alert): void => runInAction(() => void alerts.push(alert))

export const closeAlert = (alert: Alert): void => runInAction(() => void alerts.remove(alert))

export const isAlertShown = (): boolean => alerts.length > 0
