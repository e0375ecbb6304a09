import type { Spoken } from './spokenProps';

/** What a browser says of a field besides its content. */
export const spoken = ({ label, labelId, message, messageId, required, disabled }: Spoken): object => ({
  // Bound by id, so that the caption counts as part of its field.
  'aria-labelledby': label ? labelId : undefined,
  'aria-describedby': messageId,
  'aria-invalid': Boolean(message),
  'aria-required': required || undefined,
  'aria-disabled': disabled || undefined,
});
