import { requireOptionalNativeModule } from 'expo'
import * as Notifications from 'expo-notifications'
import { defineTask } from 'expo-task-manager'
import { AppState, Platform } from 'react-native'
import type { Push, PushPayload } from './types'

/** Android's own token is Firebase's. An iPhone's is Apple's, which means nothing to the services. */
const firebase = requireOptionalNativeModule<{ get(): Promise<string>; delete(): Promise<void> }>(
  'FirebaseToken',
)

const BACKGROUND_TASK = 'backgroundPushTask'

const texts = (record: object | undefined): PushPayload =>
  Object.fromEntries(Object.entries(record ?? {}).filter(([, value]) => typeof value === 'string'))

/** Android takes the translation keys out of the payload; they go back to where every reader looks. */
const fromAndroid = ({ data, notification }: Notifications.FirebaseRemoteMessage): PushPayload =>
  texts({
    title: notification?.title,
    body: notification?.body,
    'gcm.notification.title_loc_key': notification?.titleLocalizationKey,
    'gcm.notification.title_loc_args': JSON.stringify(notification?.titleLocalizationArgs ?? undefined),
    'gcm.notification.body_loc_key': notification?.bodyLocalizationKey,
    'gcm.notification.body_loc_args': JSON.stringify(notification?.bodyLocalizationArgs ?? undefined),
    ...data,
  })

const isRemote = (
  trigger: Notifications.NotificationTrigger,
): trigger is Notifications.PushNotificationTrigger =>
  trigger !== null && 'type' in trigger && trigger.type === 'push'

const payloadOf = ({ request: { trigger, content } }: Notifications.Notification): PushPayload => {
  if (!isRemote(trigger)) return texts(content.data)
  if (trigger.remoteMessage) return fromAndroid(trigger.remoteMessage)
  return { ...texts(content.data), ...texts(trigger.payload) }
}

/** The system may report the message that started the process once more, as one that was opened since. */
let launchedBy: string | undefined

let handleInBackground: ((payload: PushPayload) => Promise<void>) | undefined

// The system may start the process for this task alone, so it has to exist as soon as the code is loaded.
if (Platform.OS === 'android')
  defineTask<Notifications.NotificationTaskPayload>(BACKGROUND_TASK, async ({ data }) => {
    const opened = 'actionIdentifier' in data
    if (!opened && AppState.currentState !== 'active')
      await handleInBackground?.(texts((data as { data?: object }).data))
  })

export const push: Push = {
  async requestPermission() {
    const { granted, ios } = await Notifications.requestPermissionsAsync()
    return granted || ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL
  },
  async settings(): Promise<Record<string, boolean>> {
    const { ios } = await Notifications.getPermissionsAsync()
    if (!ios) return {}
    return {
      'Badges enabled': !!ios.allowsBadge,
      'Sounds enabled': !!ios.allowsSound,
      'Alerts enabled': !!ios.allowsAlert,
      'Car Play enabled': !!ios.allowsDisplayInCarPlay,
      'Critical Alerts enabled': !!ios.allowsCriticalAlerts,
      'Provisional enabled': ios.status === Notifications.IosAuthorizationStatus.PROVISIONAL,
      'Provides App Notification Settings enabled': !!ios.providesAppNotificationSettings,
      'Announcement enabled': !!ios.allowsAnnouncements,
    }
  },
  async getToken() {
    const { data } = await Notifications.getDevicePushTokenAsync()
    return firebase ? firebase.get() : data
  },
  async deleteToken() {
    await Notifications.unregisterForNotificationsAsync()
    await firebase?.delete()
  },
  clearTray: Notifications.dismissAllNotificationsAsync,
  async launchMessage() {
    const launch = Notifications.getLastNotificationResponse()?.notification
    launchedBy = launch?.request.identifier
    return launch && payloadOf(launch)
  },
  watch({ onToken, onForeground, onOpened }) {
    Notifications.setNotificationHandler({
      async handleNotification({ request }) {
        // On Android the application shows its own notification in place of the one it received.
        const shown = Platform.OS === 'ios' || !isRemote(request.trigger)
        return {
          shouldShowBanner: shown,
          shouldShowList: shown,
          shouldPlaySound: false,
          shouldSetBadge: false,
        }
      },
    })
    Notifications.addPushTokenListener(onToken)
    Notifications.addNotificationReceivedListener(notification => {
      if (isRemote(notification.request.trigger)) onForeground(payloadOf(notification))
    })
    Notifications.addNotificationResponseReceivedListener(({ notification }) => {
      if (notification.request.identifier !== launchedBy) onOpened(payloadOf(notification))
    })
  },
  handleInBackground(task) {
    if (Platform.OS !== 'android') return
    handleInBackground = task
    // Where the system refuses, messages wait for the user to open the application.
    Notifications.registerTaskAsync(BACKGROUND_TASK).catch(() => {})
  },
  async show({ title, body, data }) {
    const id = await Notifications.scheduleNotificationAsync({
      content: { title, body, data },
      trigger: null,
    })
    return () => void Notifications.dismissNotificationAsync(id).catch(() => {})
  },
}
