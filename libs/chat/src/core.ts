/** What the chat needs once the first screen stands, in one piece. */
export { checkToken, signIn } from './client';
export { Connection } from './socket/Connection';
export { applyEvent, refetchMissed } from './socket/effects';
