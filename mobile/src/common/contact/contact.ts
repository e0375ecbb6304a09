import { digitsToEn, smsCodeReader } from '@mirvela/core';
import type { Recipient, SignInCodeRequest } from '@mirvela/data/src/account/signIn';
import { Validator } from '@mirvela/ui/src/validator/Validator';

export const AuthField = { Email: 'email', PhoneNumber: 'phone' } as const;
export type AuthField = (typeof AuthField)[keyof typeof AuthField];

/** What the `Verify` screen does after the user has entered the code from an SMS or e-mail. */
export const AuthActionType = { Add: 'add', Delete: 'delete', Login: 'login' } as const;
export type AuthActionType = (typeof AuthActionType)[keyof typeof AuthActionType];

/**
 * What `InputFieldModal` offers for a phone number or e-mail address. `View` only displays it: the only contact of an
 * account can't be deleted.
 */
export const AuthInputActionType = { Add: 'add', Delete: 'delete', View: 'view' } as const;
export type AuthInputActionType = (typeof AuthInputActionType)[keyof typeof AuthInputActionType];

const NON_PHONE_CHARACTERS = /[^0-9۰-۹٠-٩+]/g;
const IRAN_COUNTRY_CODE = /^(?:\+|[0۰٠]{2})?[9۹٩][8۸٨][0۰٠]?(?=[9۹٩])/;

/**
 * Cleans up a typed or pasted phone number or e-mail address. Numbers copied from a phone's contacts can contain
 * spaces, invisible characters and the country code. Shorten the text only after removing them. Otherwise, real digits
 * would be cut off.
 */
export function normalizeContact(field: AuthField, text: string) {
  const contact =
    field === AuthField.Email
      ? text.replace(/\s/g, '')
      : text.replace(NON_PHONE_CHARACTERS, '').replace(IRAN_COUNTRY_CODE, '0');
  return contact.slice(0, Validator.lengths[field]);
}

/** Returns the error message for an invalid phone number or e-mail address. Empty if it is valid. */
export const getContactError = (field: AuthField, text: string) =>
  Validator[field === AuthField.Email ? 'email' : 'phone'](digitsToEn(text)).error.message;

/**
 * Whether the submit button is enabled. For phone numbers only the length counts: after submitting a number with a
 * wrong prefix, the user sees an error message that explains the problem.
 */
export const isContactComplete = (field: AuthField, text: string) =>
  field === AuthField.Email
    ? Validator.email(digitsToEn(text)).isValid
    : digitsToEn(text).length === Validator.lengths.phone;

export const toRecipient = (field: AuthField, text: string): Recipient =>
  field === AuthField.Email ? { email: digitsToEn(text) } : { phone: digitsToEn(text) };

/**
 * Creates the request for a confirmation code. For an SMS, it contains the app's hash. The server adds the hash to the
 * SMS, so that Android passes the SMS to the app, which then fills in the code.
 */
export const createCodeRequest = async (field: AuthField, text: string): Promise<SignInCodeRequest> => ({
  ...toRecipient(field, text),
  ...(field === AuthField.PhoneNumber && { otpReaderSign: await smsCodeReader.getAppHash() }),
});
