/*
 * Starts Sentry on phones with unchanged settings and passes on its reporting functions.
 */
import { init } from '@sentry/react-native';
import type { CrashSettings } from './client';

export {
  captureEvent,
  captureException,
  captureMessage,
  setTag,
  setTags,
  setUser,
} from '@sentry/react-native';

export function startClient(settings: CrashSettings) {
  init(settings);
}
