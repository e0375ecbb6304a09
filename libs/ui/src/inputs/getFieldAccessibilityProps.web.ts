import type { FieldDescription } from './fieldDescription';

/** Returns the ARIA attributes that connect a text field with its label and its error message. */
export const getFieldAccessibilityProps = ({
  label,
  labelId,
  message,
  messageId,
  required,
  disabled,
}: FieldDescription): object => ({
  // `aria-labelledby` links the visible label. `aria-label` is the fallback if that label is scrolled out of view.
  ...(label && { 'aria-labelledby': labelId, 'aria-label': label }),
  'aria-describedby': messageId,
  'aria-invalid': Boolean(message),
  'aria-required': required || undefined,
  'aria-disabled': disabled || undefined,
});
