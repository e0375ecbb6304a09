import {
  AndroidImportance,
  AndroidNotificationPriority,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';

export type LocalNotification = { title?: string; body?: string; data?: Record<string, unknown> };

const CHANNEL_ID = 'default';

/**
 * Android shows notifications only in a channel. The user can change the sound of this channel in the system settings.
 */
export async function createNotificationChannel(): Promise<string> {
  await setNotificationChannelAsync(CHANNEL_ID, {
    name: 'Default Channel',
    importance: AndroidImportance.HIGH,
    sound: 'default',
  });
  return CHANNEL_ID;
}

export async function showNotification(
  channelId: string,
  { title, body, data = {} }: LocalNotification,
): Promise<void> {
  const content = { title, body, data, sound: 'default', priority: AndroidNotificationPriority.HIGH };
  await scheduleNotificationAsync({ content, trigger: { channelId } });
}
