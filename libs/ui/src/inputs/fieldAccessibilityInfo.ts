/** What screen readers need to know about a text field. */
export type FieldAccessibilityInfo = {
  label: string;
  labelId: string;
  errorMessage: string;
  /** Missing if the field has no element for its error message. */
  errorMessageId?: string;
  required: boolean;
  disabled: boolean;
};
