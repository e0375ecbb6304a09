import { decodeSafely, useParams } from '@mirvela/navigation';
import { AuthActionType, AuthField } from '../../common/contact/contact';
import type { PendingAction } from '../../common/contact/pendingActions';
import { CodeForm } from './CodeForm';
import type { VerificationDetails } from './codeConfirmation';
import { useContactChange } from './useContactChange';
import { useSignIn } from './useSignIn';

/** The screen for the verification code: to sign in, or to add or remove a phone number or an e-mail address. */
export function Verify() {
  const {
    data: contactParam,
    inputType,
    actionType = AuthActionType.Login,
    ...pendingActionParams
  } = useParams('Verify');
  const contactType = inputType === AuthField.Email ? AuthField.Email : AuthField.PhoneNumber;
  // In the web app, the e-mail address comes from the URL, where "@" may be encoded as "%40".
  const contact = contactType === AuthField.Email ? decodeSafely(contactParam) : contactParam;
  const details = { contactType, contact, actionType };
  return actionType === AuthActionType.Login ? (
    <SignIn {...details} />
  ) : (
    <ContactChange details={details} pendingActionParams={pendingActionParams} />
  );
}

function SignIn(details: VerificationDetails) {
  return <CodeForm details={details} confirmation={useSignIn(details)} />;
}

function ContactChange({
  details,
  pendingActionParams,
}: {
  details: VerificationDetails;
  pendingActionParams: PendingAction;
}) {
  return <CodeForm details={details} confirmation={useContactChange(details, pendingActionParams)} />;
}
