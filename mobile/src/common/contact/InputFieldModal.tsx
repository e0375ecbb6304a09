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
import { useLatest } from '../form/useLatest';
import { ContactInput } from './ContactInput';
import { AuthField, AuthInputActionType, createCodeRequest, getContactError, isComplete } from './contact';
import type { PendingAction } from './pendingActions';
import { RemovableContact } from './RemovableContact';

type Props = {
  visible: boolean;
  params?: Omit<PendingAction, 'isECommerce'> & {
    inputType?: AuthField;
    actionType?: AuthInputActionType;
    /** What stands there now; "" when there is nothing yet. */
    value?: string;
  };
  onClose: () => void;
  coverScreen?: boolean;
  /** Says why the number is needed. */
  caption?: string;
};

const EVENTS = {
  add: { phone: AnalyticsEvents.AddPhoneNumberProfile, email: AnalyticsEvents.AddEmailProfile },
  delete: { phone: AnalyticsEvents.DeletePhoneNumberProfile, email: AnalyticsEvents.DeleteEmailProfile },
};

/**
 * Adds, shows or removes the account's phone number or e-mail address. It stays open while the code is entered on
 * Verify; its host closes it on `CloseInputModal`.
 */
export function InputFieldModal({ visible, params = {}, onClose, coverScreen = false, caption }: Props) {
  const {
    inputType: field = AuthField.PhoneNumber,
    actionType: action = AuthInputActionType.Add,
    value = '',
    ...pending
  } = params;
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.INPUT_FIELD' });
  const deviceWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  const { mutateAsync: requestCode, isLoading } = useAuthenticateFieldMutation();
  const [text, setText] = useState(value);
  const [error, setError] = useState('');

  // What she typed outlives closing, but not another field or value.
  const [shown, setShown] = useState({ field, value });
  if (shown.field !== field || shown.value !== value) {
    setShown({ field, value });
    setText(value);
    setError('');
  }

  const isEmail = field === AuthField.Email;
  const name = t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER');
  const title = action === AuthInputActionType.Add ? `${t('ADD')} ${name}` : name;

  const now = useLatest({ text, visible });

  /** `answered` comes before Verify opens, so that nothing is left over it. */
  async function submit(answered = () => {}) {
    if (isLoading || action === AuthInputActionType.View) return;
    const message = getContactError(field, text);
    setError(message);
    if (message) return answered();
    const removal = action === AuthInputActionType.Delete ? { delete: true as const } : {};
    try {
      await requestCode({ ...(await createCodeRequest(field, text)), ...removal });
    } catch {
      // Its message has been shown.
      return answered();
    }
    answered();
    // The code went to what she has corrected or given up since.
    if (now().text !== text || !now().visible) return;
    if (pending.categoryId && pending.doctorVisitType)
      Analytics.logEvent(AnalyticsEvents.TelehealthOTPCheckOut);
    Analytics.logEvent(EVENTS[action][field]);
    Keyboard.dismiss();
    pushTo(PAGES.VERIFY.COMPONENT, { inputType: field, data: text, actionType: action, ...pending });
  }

  const input = {
    field,
    'aria-label': name,
    value: text,
    placeholder: t(isEmail ? 'DEFAULT_EMAIL' : 'DEFAULT_PHONE_NUMBER'),
  };

  return (
    <Modal
      visible={visible}
      type="fullPage"
      deviceWidth={deviceWidth}
      coverScreen={coverScreen}
      aria-label={title}
      header={<Header hasBack={false} hasBanner={false} title={title} onClose={onClose} />}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.form}
      >
        {caption ? <Text style={styles.caption}>{caption}</Text> : null}
        {action === AuthInputActionType.Add && (
          <ContactInput
            {...input}
            errorMessage={error}
            returnKeyType="send"
            onSubmitEditing={() => submit()}
            onChangeText={(typed) => {
              setText(typed);
              setError('');
            }}
          />
        )}
        {action === AuthInputActionType.View && (
          <>
            <ContactInput
              {...input}
              disabled
              hasError={false}
              rightIcon={{ name: 'Delete', color: tokens.DEACTIVE.REGULAR }}
            />
            <Notice message={t(isEmail ? 'CANT_DELETE_EMAIL' : 'CANT_DELETE_PHONE')} />
          </>
        )}
        {action === AuthInputActionType.Delete && (
          <RemovableContact
            field={field}
            value={text}
            errorMessage={error}
            isLoading={isLoading}
            onRemove={submit}
          />
        )}
      </ScrollView>
      {action === AuthInputActionType.Add && (
        <Footer shadow={false}>
          <Button
            fullWidth
            label={t('RECEIVE_OTP')}
            loading={isLoading}
            disabled={!isComplete(field, text)}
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
  caption: { lineHeight: 26 },
});
