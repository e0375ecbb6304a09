/** The chat code that is not needed for the first screen. One dynamic import loads all of it as one file. */
export { renewTokenIfRejected, requestChatToken } from './client';
export { Connection } from './socket/Connection';
export { refetchAfterMissedEvents, updateCacheFromEvent } from './socket/updateCacheFromEvent';
