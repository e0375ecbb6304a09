import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { useAuthenticateFieldMutation } from '@mirvela/data/src/account/signIn';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Notice } from '@mirvela/ui/src/basics/Notice';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { Footer } from '@mirvela/ui/src/page/Footer';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { useLatestValueGetter } from '../form/useLatestValueGetter';
import { ContactInput } from './ContactInput';
import {
  AuthField,
  AuthInputActionType,
  createCodeRequest,
  getContactError,
  isContactComplete,
} from './contact';
import type { PendingAction } from './pendingActions';
import { RemovableContact } from './RemovableContact';

type Props = {
  visible: boolean;
  params?: Omit<PendingAction, 'isECommerce'> & {
    inputType?: AuthField;
    actionType?: AuthInputActionType;
    /** The current phone number or e-mail address of the account. Empty if there is none. */
    value?: string;
  };
  onClose: () => void;
  /**
   * `true`: the modal covers the whole app. `false`: it covers only the current screen, and a screen that opens later
   * appears above the modal.
   */
  coverScreen?: boolean;
  /** Explains to the user why the phone number is required. */
  caption?: string;
};

const ANALYTICS_EVENTS = {
  add: { phone: AnalyticsEvents.AddPhoneNumberProfile, email: AnalyticsEvents.AddEmailProfile },
  delete: { phone: AnalyticsEvents.DeletePhoneNumberProfile, email: AnalyticsEvents.DeleteEmailProfile },
};

/**
 * A modal to add, view or remove the account's phone number or e-mail address. It stays open below the `Verify` screen,
 * where the user enters the code. The parent must close it when it receives the `CloseInputModal` event.
 */
export function InputFieldModal({
  visible,
  params = {},
  onClose,
  coverScreen: coversWholeApp = false,
  caption: reason,
}: Props) {
  const {
    inputType: contactType = AuthField.PhoneNumber,
    actionType: action = AuthInputActionType.Add,
    value: savedContact = '',
    ...actionAfterVerification
  } = params;
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.INPUT_FIELD' });
  const deviceWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  const { mutateAsync: requestCode, isLoading } = useAuthenticateFieldMutation();
  const [contact, setContact] = useState(savedContact);
  const [error, setError] = useState('');

  // Keep the typed text when the modal closes. Reset it when the modal opens for another field or value.
  const [previousContact, setPreviousContact] = useState({ contactType, savedContact });
  if (previousContact.contactType !== contactType || previousContact.savedContact !== savedContact) {
    setPreviousContact({ contactType, savedContact });
    setContact(savedContact);
    setError('');
  }

  const isEmail = contactType === AuthField.Email;
  const fieldName = t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER');
  const title = action === AuthInputActionType.Add ? `${t('ADD')} ${fieldName}` : fieldName;

  const getLatestInput = useLatestValueGetter({ contact, visible });

  /** `closeSheet` closes the confirmation sheet of the caller, before the `Verify` screen opens or after an error. */
  async function submit(closeSheet = () => {}) {
    if (isLoading || action === AuthInputActionType.View) return;
    const errorMessage = getContactError(contactType, contact);
    setError(errorMessage);
    if (errorMessage) return closeSheet();
    const deleteParams = action === AuthInputActionType.Delete ? { delete: true as const } : {};
    try {
      await requestCode({ ...(await createCodeRequest(contactType, contact)), ...deleteParams });
    } catch {
      // The mutation has already shown an error message.
      return closeSheet();
    }
    closeSheet();
    // Don't open the page for the confirmation code if the user has edited the text or closed the modal meanwhile.
    if (getLatestInput().contact !== contact || !getLatestInput().visible) return;
    if (actionAfterVerification.categoryId && actionAfterVerification.doctorVisitType)
      Analytics.logEvent(AnalyticsEvents.TelehealthOTPCheckOut);
    Analytics.logEvent(ANALYTICS_EVENTS[action][contactType]);
    Keyboard.dismiss();
    pushTo(PAGES.VERIFY.COMPONENT, {
      inputType: contactType,
      data: contact,
      actionType: action,
      ...actionAfterVerification,
    });
  }

  const inputProps = {
    contactType,
    'aria-label': fieldName,
    value: contact,
    placeholder: t(isEmail ? 'DEFAULT_EMAIL' : 'DEFAULT_PHONE_NUMBER'),
  };

  return (
    <Modal
      visible={visible}
      type="fullPage"
      deviceWidth={deviceWidth}
      coverScreen={coversWholeApp}
      aria-label={title}
      header={<Header hasBack={false} hasBanner={false} title={title} onClose={onClose} />}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.form}
      >
        {reason ? <Text style={styles.reason}>{reason}</Text> : null}
        {action === AuthInputActionType.Add && (
          <ContactInput
            {...inputProps}
            errorMessage={error}
            returnKeyType="send"
            onSubmitEditing={() => submit()}
            onChangeText={(newText) => {
              setContact(newText);
              setError('');
            }}
          />
        )}
        {action === AuthInputActionType.View && (
          <>
            <ContactInput
              {...inputProps}
              disabled
              hasError={false}
              rightIcon={{ name: 'Delete', color: tokens.DEACTIVE.REGULAR }}
            />
            <Notice message={t(isEmail ? 'CANT_DELETE_EMAIL' : 'CANT_DELETE_PHONE')} />
          </>
        )}
        {action === AuthInputActionType.Delete && (
          <RemovableContact
            contactType={contactType}
            value={contact}
            errorMessage={error}
            isLoading={isLoading}
            onRemove={submit}
          />
        )}
      </ScrollView>
      {action === AuthInputActionType.Add && (
        <Footer hasShadow={false}>
          <Button
            fullWidth
            label={t('RECEIVE_OTP')}
            loading={isLoading}
            disabled={!isContactComplete(contactType, contact)}
            onPress={() => submit()}
          />
        </Footer>
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({
  form: {
    flexGrow: 1,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingVertical: PAGE.PADDING.VERTICAL,
    gap: 16,
    paddingTop: 24,
  },
  reason: { lineHeight: 26 },
});
