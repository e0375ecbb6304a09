import { decodeSafely, useParams } from '@mirvela/navigation';
import { AuthActionType, AuthField } from '../../common/contact/contact';
import type { PendingAction } from '../../common/contact/pendingActions';
import { CodeForm } from './CodeForm';
import type { VerificationSubject } from './confirmation';
import { useContactChange } from './useContactChange';
import { useSignIn } from './useSignIn';

/** Takes the code that was sent: to sign in, or to add or remove a way to reach the account. */
export function Verify() {
  const { data, inputType, actionType = AuthActionType.Login, ...pending } = useParams('Verify');
  const field = inputType === AuthField.Email ? AuthField.Email : AuthField.PhoneNumber;
  // An address in the browser's bar holds it encoded.
  const contact = field === AuthField.Email ? decodeSafely(data) : data;
  const subject = { field, contact, action: actionType };
  return actionType === AuthActionType.Login ? (
    <SignIn {...subject} />
  ) : (
    <ContactChange subject={subject} pending={pending} />
  );
}

function SignIn(subject: VerificationSubject) {
  return <CodeForm subject={subject} confirmation={useSignIn(subject)} />;
}

function ContactChange({ subject, pending }: { subject: VerificationSubject; pending: PendingAction }) {
  return <CodeForm subject={subject} confirmation={useContactChange(subject, pending)} />;
}
