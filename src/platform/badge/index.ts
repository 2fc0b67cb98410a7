import { setBadgeCountAsync } from 'expo-notifications'

/** The number on the application's icon; it resolves whether the system shows one. */
export const setBadge = (count: number): Promise<boolean> => setBadgeCountAsync(count)
