import type { AuthActionType, AuthField } from '../../common/contact/contact';

/** Where the code was sent, and what it is for. */
export type VerificationDetails = {
  contactType: AuthField;
  /** A phone number or an e-mail address. It may still contain Persian digits. */
  contact: string;
  actionType: AuthActionType;
};

/**
 * The state and the functions that `CodeForm` needs. They differ between signing in and changing the
 * phone number or e-mail address.
 */
export type CodeConfirmation = {
  /** Sends the code to the server. If the code is already accepted, retries the step that failed after that. */
  submitCode: (code: string) => void;
  /** Sends a new code. Rejects if that fails. */
  resend: () => Promise<unknown>;
  /** The server has accepted the code. Each code works only once, so it can't be sent again. */
  isCodeAccepted: boolean;
  isSubmittingCode: boolean;
  isResending: boolean;
  /** The error message for a wrong code or a failed request. Empty if there is no error. */
  error: string;
  clearError: () => void;
};
