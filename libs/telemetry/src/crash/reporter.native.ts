import { init, reactNavigationIntegration, setTag } from '@sentry/react-native';
import type { ReporterSettings } from './types';

export {
  addBreadcrumb,
  captureEvent,
  captureException,
  captureMessage,
  flush,
  nativeCrash as triggerNativeCrash,
  setContext,
  setTags,
  setUser,
  wrap as wrapRootComponent,
} from '@sentry/react-native';

/** These Sentry integrations record requests and console output, which contain tokens and phone numbers. */
const DISABLED_INTEGRATIONS = ['Breadcrumbs', 'HttpContext'];
/** Breadcrumbs of touches must not be sent: they contain the touched text, such as symptoms or messages. */
const ALLOWED_BREADCRUMB_CATEGORIES = ['redux.action', 'navigation'];

export const screenLoadTracking = reactNavigationIntegration({ enableTimeToInitialDisplay: true });

export function start(settings: ReporterSettings) {
  init({
    ...settings,
    enableNetworkBreadcrumbs: false,
    beforeBreadcrumb: (breadcrumb) =>
      ALLOWED_BREADCRUMB_CATEGORIES.includes(breadcrumb.category ?? '') ? breadcrumb : null,
    integrations: (defaultIntegrations) => [
      ...defaultIntegrations.filter(({ name }) => !DISABLED_INTEGRATIONS.includes(name)),
      screenLoadTracking,
    ],
  });
}

export function reportScreenChange(screen: string) {
  setTag('screen', screen);
}
