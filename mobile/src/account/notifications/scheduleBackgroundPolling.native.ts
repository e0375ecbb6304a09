import { backgroundTask } from '@mirvela/core/src/device/backgroundTask';
import { backgroundServiceConfig, pollPushNotificationHeadlessTask } from './poll';

/** Has the system look for messages that push did not bring. */
export function scheduleBackgroundPolling() {
  backgroundTask.configure(backgroundServiceConfig, pollPushNotificationHeadlessTask);
  backgroundTask.registerHeadlessTask(pollPushNotificationHeadlessTask);
}
