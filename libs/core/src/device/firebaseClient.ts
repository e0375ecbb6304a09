/**
 * All that the web app uses of Firebase. Import this file on first use, and no other: the bundler loads with the
 * first screen whatever two later pieces share.
 */
export { initializeAnalytics, logEvent, setUserId, setUserProperties } from 'firebase/analytics';
export { type FirebaseApp, initializeApp } from 'firebase/app';
export { getMessaging, getToken, isSupported as isMessagingSupported } from 'firebase/messaging';
