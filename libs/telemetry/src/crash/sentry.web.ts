import {
  BrowserClient,
  dedupeIntegration,
  defaultStackParser,
  getCurrentScope,
  globalHandlersIntegration,
  makeFetchTransport,
} from '@sentry/react';
import type { CrashSettings } from './client';

export { captureEvent, captureException, captureMessage, setTag, setTags, setUser } from '@sentry/react';

/**
 * Only what reports need. The browser client's other parts would note down page addresses, requests and console
 * lines, which hold tokens and phone numbers, and weigh more than all the rest.
 */
export function startClient(settings: CrashSettings) {
  const client = new BrowserClient({
    ...settings,
    transport: makeFetchTransport,
    stackParser: defaultStackParser,
    integrations: [globalHandlersIntegration(), dedupeIntegration()],
  });
  getCurrentScope().setClient(client);
  client.init();
}
