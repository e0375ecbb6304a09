import type { Spoken } from './spokenProps';

/** What a phone says of a field besides its content. */
export const spoken = ({ label, message, disabled }: Spoken): object => ({
  ...(label && { accessibilityLabel: label }),
  accessibilityHint: message || undefined,
  accessibilityState: { disabled },
});
