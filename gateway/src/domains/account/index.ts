export { account } from './account.ts';
export { accountSession } from './session.ts';
export { accountSignIn } from './signIn.ts';
