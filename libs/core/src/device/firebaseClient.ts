/**
 * Everything that the web app uses from Firebase. Load this file with `import()` on first use, and import `firebase/…`
 * nowhere else. Otherwise the bundler moves code that two chunks share into the first screen's download.
 */
export { initializeAnalytics, logEvent, setUserId, setUserProperties } from 'firebase/analytics';
export { type FirebaseApp, initializeApp } from 'firebase/app';
export { getMessaging, getToken, isSupported as isMessagingSupported } from 'firebase/messaging';
