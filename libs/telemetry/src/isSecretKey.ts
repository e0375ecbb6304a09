/** Names under which tokens, codes and the like stand. What stands there leaves the app with no report. */
const SECRET = /token|authorization|cookie|password|secret|otp|headers/i;

export const isSecretKey = (name: string) => SECRET.test(name);
