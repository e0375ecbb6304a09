import type { FieldDescription } from './fieldDescription';

/** What a phone says of a field besides its content. */
export const getFieldAccessibilityProps = ({ label, message, disabled }: FieldDescription): object => ({
  ...(label && { accessibilityLabel: label }),
  accessibilityHint: message || undefined,
  accessibilityState: { disabled },
});
