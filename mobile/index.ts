// First of our own: it takes the one-time token out of the address before anything reads that.
import './src/shell/launch';
import { APP, Logger } from '@mirvela/core';
import { scheduleBackgroundPolling } from './src/account/notifications/scheduleBackgroundPolling';
import { Root, showsKit } from './src/Root';
import { preloadFirstScreen } from './src/shell/firstScreen';
import { run } from './src/shell/run';
import { registerServiceWorker } from './src/shell/serviceWorker';
import { initializeApiClients } from './src/shell/start';

scheduleBackgroundPolling();
Logger.funny(APP.name);
if (!showsKit) {
  // While React draws the splash, requests and code for the first screen are already on their way.
  initializeApiClients();
  preloadFirstScreen();
}
run(Root);
registerServiceWorker('/sw.js');
