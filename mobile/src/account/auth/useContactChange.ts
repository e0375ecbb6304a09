import { digitsToEn, GlobalEvent, GlobalEvents, showToast } from '@mirvela/core';
import { useAuthenticateFieldMutation } from '@mirvela/data/src/account/signIn';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Keyboard } from 'react-native';
import { AuthActionType, AuthField, createCodeRequest, toRecipient } from '../../common/contact/contact';
import type { PendingAction } from '../../common/contact/pendingActions';
import type { CodeConfirmation, VerificationDetails } from './codeConfirmation';
import { useRunPendingAction } from './useRunPendingAction';

/**
 * Adds or removes a phone number or an e-mail address. Afterwards, it runs the action that the user started before, for
 * example a booking that requires a phone number.
 */
export function useContactChange(
  { contactType, contact, actionType }: VerificationDetails,
  pendingActionParams: PendingAction,
): CodeConfirmation {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.VERIFY' });
  const pendingActionMutation = useRunPendingAction(pendingActionParams);
  const isEmail = contactType === AuthField.Email;
  const isRemoval = actionType === AuthActionType.Delete;
  const deleteFlag = isRemoval ? ({ delete: true } as const) : {};

  const handleSuccess = () => {
    if (pendingActionParams.categoryId && pendingActionParams.doctorVisitType)
      Analytics.logEvent(AnalyticsEvents.TelehealthEnterOtp);
    Keyboard.dismiss();
    Analytics.logEvent(
      isEmail ? AnalyticsEvents.VerifyEmailProfile : AnalyticsEvents.VerifyPhoneNumberProfile,
    );
  };
  const sendCodeMutation = useAuthenticateFieldMutation(handleSuccess);
  const changeContactMutation = useAuthenticateFieldMutation(() => {
    handleSuccess();
    const inputName = t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER');
    showToast({ text: t(isRemoval ? 'DELETE_FIELD_SUCCESS' : 'ADD_FIELD_SUCCESS', { inputName }) });
    GlobalEvent.emit(GlobalEvents.CloseInputModal);
    pendingActionMutation.mutate();
  });

  return {
    submitCode(otpCode) {
      if (changeContactMutation.isSuccess) pendingActionMutation.mutate();
      else
        changeContactMutation.mutate({
          otpCode: digitsToEn(otpCode),
          ...toRecipient(contactType, contact),
          ...deleteFlag,
        });
    },
    resend: async () =>
      sendCodeMutation.mutateAsync({
        ...(await createCodeRequest(contactType, contact)),
        deviceToken: '',
        ...deleteFlag,
      }),
    isCodeAccepted: changeContactMutation.isSuccess,
    isSubmittingCode: changeContactMutation.isLoading || pendingActionMutation.isLoading,
    isResending: sendCodeMutation.isLoading,
    error: changeContactMutation.error.message || sendCodeMutation.error.message,
    clearError() {
      for (const mutation of [changeContactMutation, sendCodeMutation])
        if (mutation.isError) mutation.reset();
    },
  };
}
