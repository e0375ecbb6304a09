import type { FieldAccessibilityInfo } from './fieldAccessibilityInfo';

/** Returns the ARIA attributes that connect a text field with its label and its error message. */
export const getFieldAccessibilityProps = ({
  label,
  labelId,
  errorMessage,
  errorMessageId,
  required,
  disabled,
}: FieldAccessibilityInfo): object => ({
  // `aria-labelledby` links the visible label. Browsers use `aria-label` only if they can't find it.
  ...(label && { 'aria-labelledby': labelId, 'aria-label': label }),
  'aria-describedby': errorMessageId,
  'aria-invalid': Boolean(errorMessage),
  'aria-required': required || undefined,
  'aria-disabled': disabled || undefined,
});
