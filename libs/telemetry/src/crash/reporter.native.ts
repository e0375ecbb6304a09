import { init, reactNavigationIntegration, setTag } from '@sentry/react-native';
import type { ReporterSettings } from './types';

export {
  addBreadcrumb,
  captureEvent,
  captureException,
  captureMessage,
  flush,
  nativeCrash,
  setContext,
  setTags,
  setUser,
  wrap,
} from '@sentry/react-native';

/** They note down requests and console lines, which hold tokens and phone numbers. */
const LEFT_OUT = ['Breadcrumbs', 'HttpContext'];
/** Touches would tell the words on what was touched: her symptoms, her messages. */
const TOLD = ['redux.action', 'navigation'];

export const routingInstrumentation = reactNavigationIntegration({ enableTimeToInitialDisplay: true });

export function start(settings: ReporterSettings) {
  init({
    ...settings,
    enableNetworkBreadcrumbs: false,
    beforeBreadcrumb: (breadcrumb) => (TOLD.includes(breadcrumb.category ?? '') ? breadcrumb : null),
    integrations: (defaults) => [
      ...defaults.filter(({ name }) => !LEFT_OUT.includes(name)),
      routingInstrumentation,
    ],
  });
}

export function setCurrentScreen(screen: string) {
  setTag('screen', screen);
}
