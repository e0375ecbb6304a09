/** Values with these names must never be sent in analytics events or crash reports. */
const SECRET_KEY_PATTERN = /token|authorization|cookie|password|secret|otp|headers/i;

export const isSecretKey = (key: string) => SECRET_KEY_PATTERN.test(key);
