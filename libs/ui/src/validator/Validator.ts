import { digitsToEn } from '@mirvela/core';
import i18n, { Namespace } from '@mirvela/i18n';
import { REGEX } from './regex';

export type ValidationResult<ErrorFlags = object> = {
  isValid: boolean;
  error: ErrorFlags;
};

type ErrorMessage = { /** Error text to show below the field, or "" if there is none. */ message: string };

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

const MESSAGE_KEYS = {
  phone: 'INVALID.REGEX.PHONE',
  phoneLength: 'INVALID.LENGTH',
  email: 'INVALID.REGEX.EMAIL',
  emailRequired: 'INVALID.REQUIRED.EMAIL',
  hasNumber: 'INVALID.REGEX.HAS_NUMBER',
  required: 'INVALID.REQUIRED.DEFAULT',
  notNumber: 'INVALID.NUMBER',
  postalCodeLength: 'INVALID.POSTAL_CODE_LENGTH',
} as const;

const getMessage = (message: keyof typeof MESSAGE_KEYS) =>
  i18n.t(MESSAGE_KEYS[message], { ns: Namespace.Validators });

const createResult = (message: string): ValidationResult<ErrorMessage> => ({
  isValid: !message,
  error: { message },
});

const createCodeValidator = (length: number) => (text: string) => {
  const isValid = digitsToEn(text).length === length;
  return { isValid, error: { length: !isValid } };
};

/**
 * Validation rules for the app's forms. In `error`, `regex: true` means that the format is wrong, and `length: true`
 * that the length is wrong.
 */
export const Validator = {
  /** Maximum lengths of text fields. Phone numbers, postal codes and one-time codes must have exactly this length. */
  lengths,

  phone(text: string): ValidationResult<ErrorMessage & { regex: boolean; length: boolean }> {
    const digits = digitsToEn(text);
    const hasWrongFormat = !REGEX.PHONE.test(digits);
    const hasWrongLength = digits.length !== lengths.phone;
    const message = hasWrongFormat ? getMessage('phone') : hasWrongLength ? getMessage('phoneLength') : '';
    return { isValid: !message, error: { regex: hasWrongFormat, length: hasWrongLength, message } };
  },

  otp: createCodeValidator(lengths.otp),
  partnerOTP: createCodeValidator(lengths.partnerOTP),

  email(
    text: string,
    isRequired = true,
  ): ValidationResult<ErrorMessage & { regex: boolean; required: boolean }> {
    const isEmpty = !text;
    const hasWrongFormat = !isEmpty && !REGEX.EMAIL.test(text);
    const message = hasWrongFormat
      ? getMessage('email')
      : isEmpty && isRequired
        ? getMessage('emailRequired')
        : '';
    return {
      isValid: !isEmpty && !hasWrongFormat,
      error: { regex: hasWrongFormat, required: isEmpty, message },
    };
  },

  postalCode(text: string, isRequired = true) {
    const digits = digitsToEn(text);
    if (isRequired && !digits) return createResult(getMessage('required'));
    if (/[^0-9]/.test(digits)) return createResult(getMessage('notNumber'));
    return createResult(digits.length === lengths.postalCode ? '' : getMessage('postalCodeLength'));
  },

  stringWithoutNumber(text: string, isRequired = true): ValidationResult<ErrorMessage> {
    if (!text) return { isValid: false, error: { message: isRequired ? getMessage('required') : '' } };
    return createResult(/[0-9]/.test(text) ? getMessage('hasNumber') : '');
  },

  required: (value: unknown) =>
    createResult(value === undefined || value === null || value === '' ? getMessage('required') : ''),
};
