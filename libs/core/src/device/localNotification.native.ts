import {
  AndroidImportance,
  AndroidNotificationPriority,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';

export type LocalNotification = { title?: string; body?: string; data?: Record<string, unknown> };

const CHANNEL = 'default';

/** Android's channel of all messages, where she sets how loud they are. */
export async function createNotificationChannel(): Promise<string> {
  await setNotificationChannelAsync(CHANNEL, {
    name: 'Default Channel',
    importance: AndroidImportance.HIGH,
    sound: 'default',
  });
  return CHANNEL;
}

export async function showNotification(
  channelId: string,
  { title, body, data = {} }: LocalNotification,
): Promise<void> {
  const content = { title, body, data, sound: 'default', priority: AndroidNotificationPriority.HIGH };
  await scheduleNotificationAsync({ content, trigger: { channelId } });
}
