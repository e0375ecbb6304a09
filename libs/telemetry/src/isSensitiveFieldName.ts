/** Values with these names must never be sent in analytics events or crash reports. */
const SENSITIVE_NAME_PATTERN = /token|authorization|cookie|password|secret|otp|headers/i;

export const isSensitiveFieldName = (key: string) => SENSITIVE_NAME_PATTERN.test(key);
