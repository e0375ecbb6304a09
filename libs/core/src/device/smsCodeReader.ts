/** Reads the sign-in code from the SMS. Only Android allows this, so here all methods do nothing. */
export const smsCodeReader = {
  /** The SMS must end with this hash. Otherwise Android doesn't pass it to the app. Empty on other platforms. */
  getAppHash: async () => '',
  /** Calls the handler with each code that arrives. Returns a function that unsubscribes. */
  subscribe: (_handler: (code: string) => void) => () => {},
};
