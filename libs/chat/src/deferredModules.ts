/** What the chat needs once the first screen stands, in one piece. */
export { checkToken, signIn } from './client';
export { applyEvent, refetchAfterMissedEvents } from './socket/applyEvent';
export { Connection } from './socket/Connection';
