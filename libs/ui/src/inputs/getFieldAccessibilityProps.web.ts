import type { FieldDescription } from './fieldDescription';

/** What a browser says of a field besides its content. */
export const getFieldAccessibilityProps = ({
  label,
  labelId,
  message,
  messageId,
  required,
  disabled,
}: FieldDescription): object => ({
  // Bound by id the caption counts as part of its field, and as a plain text where it has been scrolled away.
  ...(label && { 'aria-labelledby': labelId, 'aria-label': label }),
  'aria-describedby': messageId,
  'aria-invalid': Boolean(message),
  'aria-required': required || undefined,
  'aria-disabled': disabled || undefined,
});
