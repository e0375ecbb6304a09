export type FieldDescription = {
  label: string;
  labelId: string;
  message: string;
  /** Absent where no message is drawn. */
  messageId?: string;
  required: boolean;
  disabled: boolean;
};
