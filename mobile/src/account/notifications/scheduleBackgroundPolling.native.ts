import { backgroundTask } from '@mirvela/core/src/device/backgroundTask';
import { backgroundServiceConfig, pollPushNotificationHeadlessTask } from './poll';

/** Push is not reliable on all phones, so the app also polls for undelivered notifications in the background. */
export function scheduleBackgroundPolling() {
  backgroundTask.registerTask(backgroundServiceConfig, pollPushNotificationHeadlessTask);
  backgroundTask.registerHeadlessTask(pollPushNotificationHeadlessTask);
}
