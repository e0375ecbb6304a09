import type { FieldDescription } from './fieldDescription';

/** Returns the props from which iOS and Android read a text field's label and error message aloud. */
export const getFieldAccessibilityProps = ({ label, errorMessage, disabled }: FieldDescription): object => ({
  ...(label && { accessibilityLabel: label }),
  accessibilityHint: errorMessage || undefined,
  accessibilityState: { disabled },
});
