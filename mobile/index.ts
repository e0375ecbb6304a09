// Must stay the first import: it removes the one-time sign-in token from the URL before other modules read the URL.
import './src/shell/launch';
import { APP, Logger } from '@mirvela/core';
import { scheduleBackgroundPolling } from './src/account/notifications/scheduleBackgroundPolling';
import { isKitPage, Root } from './src/Root';
import { preloadFirstScreen } from './src/shell/firstScreen';
import { run } from './src/shell/run';
import { registerServiceWorker } from './src/shell/serviceWorker';
import { initializeApiClients } from './src/shell/start';

scheduleBackgroundPolling();
// Prints a small picture and the app's name to the console.
Logger.funny(APP.name);
if (!isKitPage) {
  // Request the data and code of the first screen before React renders the splash screen, so that both happen in
  // parallel.
  initializeApiClients();
  preloadFirstScreen();
}
run(Root);
registerServiceWorker('/sw.js');
