import { digitsToEn } from '@mirvela/core';
import i18n, { Namespace } from '@mirvela/i18n';
import { REGEX } from './regex';

export type ValidationResult<ErrorFlags = object> = {
  isValid: boolean;
  error: ErrorFlags;
};

type Message = { /** Ready to stand under the field, "" when there is nothing to say. */ message: string };

const lengths = {
  phone: 11,
  otp: 4,
  partnerOTP: 6,
  note: 200,
  email: 37,
  feedback: 400,
  articleComment: 400,
  username: 45,
  reminderName: 20,
  reminderDescription: 45,
  postalCode: 10,
};

const MESSAGES = {
  phone: 'INVALID.REGEX.PHONE',
  phoneLength: 'INVALID.LENGTH',
  email: 'INVALID.REGEX.EMAIL',
  emailRequired: 'INVALID.REQUIRED.EMAIL',
  hasNumber: 'INVALID.REGEX.HAS_NUMBER',
  required: 'INVALID.REQUIRED.DEFAULT',
  notNumber: 'INVALID.NUMBER',
  postalCodeLength: 'INVALID.POSTAL_CODE_LENGTH',
} as const;

const say = (message: keyof typeof MESSAGES) => i18n.t(MESSAGES[message], { ns: Namespace.Validators });

const verdict = (message: string): ValidationResult<Message> => ({ isValid: !message, error: { message } });

const codeOf = (length: number) => (text: string) => {
  const isValid = digitsToEn(text).length === length;
  return { isValid, error: { length: !isValid } };
};

/** The rules of the app's forms: how long a text may be, and whether it is what its field asks for. */
export const Validator = {
  /** Limits of text fields. For phone, postal code and codes it is the exact length. */
  lengths,

  phone(text: string): ValidationResult<Message & { regex: boolean; length: boolean }> {
    const digits = digitsToEn(text);
    const regex = !REGEX.PHONE.test(digits);
    const length = digits.length !== lengths.phone;
    const message = regex ? say('phone') : length ? say('phoneLength') : '';
    return { isValid: !message, error: { regex, length, message } };
  },

  otp: codeOf(lengths.otp),
  partnerOTP: codeOf(lengths.partnerOTP),

  email(text: string, isRequired = true): ValidationResult<Message & { regex: boolean; required: boolean }> {
    const required = !text;
    const regex = !required && !REGEX.EMAIL.test(text);
    const message = regex ? say('email') : required && isRequired ? say('emailRequired') : '';
    return { isValid: !required && !regex, error: { regex, required, message } };
  },

  postalCode(text: string, isRequired = true) {
    const digits = digitsToEn(text);
    if (isRequired && !digits) return verdict(say('required'));
    if (/[^0-9]/.test(digits)) return verdict(say('notNumber'));
    return verdict(digits.length === lengths.postalCode ? '' : say('postalCodeLength'));
  },

  stringWithoutNumber(text: string, isRequired = true): ValidationResult<Message> {
    if (!text) return { isValid: false, error: { message: isRequired ? say('required') : '' } };
    return verdict(/[0-9]/.test(text) ? say('hasNumber') : '');
  },

  required: (value: unknown) =>
    verdict(value === undefined || value === null || value === '' ? say('required') : ''),
};
