/** Reads the sign-in code out of the message that brings it. Only Android lets an app do so. */
export const smsCode = {
  /** What the message must end with, so that this app may read it. Empty where none may. */
  getAppHash: async () => '',
  /** Hands on each code that comes, until the returned function is called. */
  subscribe: (_handler: (code: string) => void) => () => {},
};
