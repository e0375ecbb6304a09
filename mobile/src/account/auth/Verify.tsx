import { decodeSafely, useParams } from '@mirvela/navigation';
import { AuthActionType, AuthField } from '../../common/contact/contact';
import type { PendingAction } from '../../common/contact/pendingActions';
import { CodeForm } from './CodeForm';
import type { VerificationSubject } from './confirmation';
import { useContactChange } from './useContactChange';
import { useSignIn } from './useSignIn';

/** Asks for a code: to sign in, or to add or remove a phone number or an e-mail address. */
export function Verify() {
  const { data, inputType, actionType = AuthActionType.Login, ...pendingAction } = useParams('Verify');
  const field = inputType === AuthField.Email ? AuthField.Email : AuthField.PhoneNumber;
  // In the web app, the e-mail address comes from the URL, where "@" may be encoded as "%40".
  const contact = field === AuthField.Email ? decodeSafely(data) : data;
  const subject = { field, contact, action: actionType };
  return actionType === AuthActionType.Login ? (
    <SignIn {...subject} />
  ) : (
    <ContactChange subject={subject} pendingAction={pendingAction} />
  );
}

function SignIn(subject: VerificationSubject) {
  return <CodeForm subject={subject} confirmation={useSignIn(subject)} />;
}

function ContactChange({
  subject,
  pendingAction,
}: {
  subject: VerificationSubject;
  pendingAction: PendingAction;
}) {
  return <CodeForm subject={subject} confirmation={useContactChange(subject, pendingAction)} />;
}
