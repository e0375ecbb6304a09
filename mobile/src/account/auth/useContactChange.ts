import { digitsToEn, GlobalEvent, GlobalEvents, showToast } from '@mirvela/core';
import { useAuthenticateFieldMutation } from '@mirvela/data/src/account/signIn';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Keyboard } from 'react-native';
import { AuthActionType, AuthField, createCodeRequest, recipientOf } from '../../common/contact/contact';
import type { PendingAction } from '../../common/contact/pendingActions';
import type { Confirmation, VerificationSubject } from './confirmation';
import { usePendingAction } from './usePendingAction';

/** Adds or removes a phone number or an address with a code, then does what waited for it. */
export function useContactChange(
  { field, contact, action }: VerificationSubject,
  pending: PendingAction,
): Confirmation {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.VERIFY' });
  const next = usePendingAction(pending);
  const isEmail = field === AuthField.Email;
  const removes = action === AuthActionType.Delete;
  const removal = removes ? ({ delete: true } as const) : {};

  const answered = () => {
    if (pending.categoryId && pending.doctorVisitType) Analytics.logEvent(AnalyticsEvents.TelehealthEnterOtp);
    Keyboard.dismiss();
    Analytics.logEvent(
      isEmail ? AnalyticsEvents.VerifyEmailProfile : AnalyticsEvents.VerifyPhoneNumberProfile,
    );
  };
  const request = useAuthenticateFieldMutation(answered);
  const change = useAuthenticateFieldMutation(() => {
    answered();
    const inputName = t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER');
    showToast({ text: t(removes ? 'DELETE_FIELD_SUCCESS' : 'ADD_FIELD_SUCCESS', { inputName }) });
    GlobalEvent.emit(GlobalEvents.CloseInputModal);
    next.mutate();
  });

  return {
    confirm(otpCode) {
      if (change.isSuccess) next.mutate();
      else change.mutate({ otpCode: digitsToEn(otpCode), ...recipientOf(field, contact), ...removal });
    },
    resend: async () =>
      request.mutateAsync({ ...(await createCodeRequest(field, contact)), deviceToken: '', ...removal }),
    isAccepted: change.isSuccess,
    isConfirming: change.isLoading || next.isLoading,
    isResending: request.isLoading,
    error: change.error.message || request.error.message,
    clearError() {
      for (const call of [change, request]) if (call.isError) call.reset();
    },
  };
}
