import type { FieldAccessibilityInfo } from './fieldAccessibilityInfo';

/** Returns the props from which iOS and Android read a text field's label and error message aloud. */
export const getFieldAccessibilityProps = ({
  label,
  errorMessage,
  disabled,
}: FieldAccessibilityInfo): object => ({
  ...(label && { accessibilityLabel: label }),
  accessibilityHint: errorMessage || undefined,
  accessibilityState: { disabled },
});
