import { digitsToEn, smsCode } from '@mirvela/core';
import type { CodeRequest, Recipient } from '@mirvela/data/src/account/signIn';
import { Validator } from '@mirvela/ui/src/validator/Validator';

/** How an account is reached. */
export const AuthField = { Email: 'email', PhoneNumber: 'phone' } as const;
export type AuthField = (typeof AuthField)[keyof typeof AuthField];

/** What a code is for. */
export const AuthActionType = { Add: 'add', Delete: 'delete', Login: 'login' } as const;
export type AuthActionType = (typeof AuthActionType)[keyof typeof AuthActionType];

/** What can be done with a contact field of the account. The only one there is can't be removed. */
export const AuthInputActionType = { Add: 'add', Delete: 'delete', View: 'view' } as const;
export type AuthInputActionType = (typeof AuthInputActionType)[keyof typeof AuthInputActionType];

const NO_NUMBER = /[^0-9۰-۹٠-٩+]/g;
const COUNTRY = /^(?:\+|[0۰٠]{2})?[9۹٩][8۸٨][0۰٠]?(?=[9۹٩])/;

/**
 * What counts of a number or an address that was typed or pasted. A number out of a phone's contacts has blanks, marks
 * that nobody sees and the country before it. Only what is left has a greatest length.
 */
export function normalizeContact(field: AuthField, text: string) {
  const contact =
    field === AuthField.Email ? text.replace(/\s/g, '') : text.replace(NO_NUMBER, '').replace(COUNTRY, '0');
  return contact.slice(0, Validator.lengths[field]);
}

/** What is wrong with a number or an address, in words; "" when nothing is. */
export const getContactError = (field: AuthField, text: string) =>
  Validator[field === AuthField.Email ? 'email' : 'phone'](digitsToEn(text)).error.message;

/** Whether there is enough of it to be sent. A number that starts wrongly is: she is then told so. */
export const isComplete = (field: AuthField, text: string) =>
  field === AuthField.Email
    ? Validator.email(digitsToEn(text)).isValid
    : digitsToEn(text).length === Validator.lengths.phone;

export const recipientOf = (field: AuthField, text: string): Recipient =>
  field === AuthField.Email ? { email: digitsToEn(text) } : { phone: digitsToEn(text) };

/** Only a message to a phone can be read by the app itself. */
export const createCodeRequest = async (field: AuthField, text: string): Promise<CodeRequest> => ({
  ...recipientOf(field, text),
  ...(field === AuthField.PhoneNumber && { otpReaderSign: await smsCode.getAppHash() }),
});
