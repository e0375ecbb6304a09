/** What the chat needs once the first screen stands, in one piece. */
export { signIn, tryToken } from './client';
export { Connection } from './socket/Connection';
export { catchUp, follow } from './socket/effects';
