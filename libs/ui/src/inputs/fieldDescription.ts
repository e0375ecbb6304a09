/** What screen readers need to know about a text field. */
export type FieldDescription = {
  label: string;
  labelId: string;
  message: string;
  /** Missing if the field has no element for its error message. */
  messageId?: string;
  required: boolean;
  disabled: boolean;
};
