import type { AuthActionType, AuthField } from '../../common/contact/contact';

/** Whose code is asked for, and what for. */
export type VerificationSubject = {
  field: AuthField;
  /** As it goes to the server, but for its digits. */
  contact: string;
  action: AuthActionType;
};

/** What happens to a code. */
export type Confirmation = {
  /** Hands the code in. Once it has been accepted, what failed after it is tried again instead. */
  confirm: (code: string) => void;
  /** Fails when no code could be sent. */
  resend: () => Promise<unknown>;
  /** The code counted and is spent. */
  isAccepted: boolean;
  isConfirming: boolean;
  isResending: boolean;
  /** What was wrong with the code, or with sending one. */
  error: string;
  clearError: () => void;
};
