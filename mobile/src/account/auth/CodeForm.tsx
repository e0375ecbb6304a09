import { showToast, smsCodeReader, useKeyboardHeight } from '@mirvela/core';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Timer, type TimerHandle } from '@mirvela/ui/src/timers/Timer';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { AuthActionType, AuthField } from '../../common/contact/contact';
import { CodeInput } from './CodeInput';
import type { CodeConfirmation, VerificationDetails } from './codeConfirmation';

const RESEND_DELAY_SECONDS = 120;
const FOCUS_DELAY_MS = 100;

type Props = { details: VerificationDetails; confirmation: CodeConfirmation };

export function CodeForm({ details: { contactType, contact, actionType }, confirmation }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.VERIFY' });
  const maxLines = useScaledLineCount(2);
  const navigation = useNavigation();
  const inputRef = useRef<TextInput>(null);
  const resendCountdownRef = useRef<TimerHandle>(null);
  const [code, setCode] = useState('');
  const [canResend, setCanResend] = useState(false);
  const isKeyboardOpen = useKeyboardHeight() > 0;
  const isEmail = contactType === AuthField.Email;
  const { submitCode, isCodeAccepted, isSubmittingCode, isResending, error } = confirmation;

  const changeCode = (newCode: string) => {
    if (isCodeAccepted || isSubmittingCode) return;
    setCode(newCode);
    confirmation.clearError();
    if (!Validator.otp(newCode).isValid) return;
    inputRef.current?.blur();
    submitCode(newCode);
  };
  const submitReceivedCode = useEffectEvent(changeCode);

  const startCountdown = () => {
    setCanResend(false);
    resendCountdownRef.current?.start(Date().add(RESEND_DELAY_SECONDS, 'seconds'));
  };

  async function resend() {
    // Remove the rejected code, otherwise the user would have to delete it before entering the new one.
    if (error) changeCode('');
    try {
      await confirmation.resend();
    } catch {
      // The mutation has already shown the error.
      return;
    }
    Keyboard.dismiss();
    showToast({ text: t('OTP_SENT_AGAIN', { inputName: t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER') }) });
    startCountdown();
  }

  useEffect(() => resendCountdownRef.current?.start(Date().add(RESEND_DELAY_SECONDS, 'seconds')), []);
  useEffect(() => smsCodeReader.subscribe((receivedCode) => submitReceivedCode(receivedCode)), []);
  // After an error, focus the field again. This selects the wrong code, so that typing replaces it.
  useEffect(() => {
    if (error) inputRef.current?.focus();
  }, [error]);
  useEffect(() => {
    if (!contact) return;
    Keyboard.dismiss();
    const focusTimer = setTimeout(() => inputRef.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(focusTimer);
  }, [contact]);

  return (
    <Page
      isScrollable
      style={styles.form}
      header={<Header title={t('OTP')} />}
      hasFooterShadow={false}
      footer={
        <Button
          fullWidth
          label={t('CONFIRM')}
          loading={isSubmittingCode}
          disabled={!Validator.otp(code).isValid || isResending}
          onPress={() => submitCode(code)}
        />
      }
    >
      {isEmail ? (
        <View>
          <Text style={styles.sent}>{t('THE_OTP_TO_EMAIL')}</Text>
          <Text style={[styles.sent, styles.address]}>{contact}</Text>
          <Text style={styles.sent}>{t('SENT')}</Text>
        </View>
      ) : (
        <Text numberOfLines={maxLines} style={styles.sent}>
          {t('THE_OTP_SENT_TO_PHONE', { inputType: contact })}
        </Text>
      )}
      {actionType !== AuthActionType.Delete && (
        <Button
          type="text"
          label={t(isEmail ? 'EDIT_EMAIL' : 'EDIT_PHONE_NUMBER')}
          onPress={() => navigation.canGoBack() && navigation.goBack()}
        />
      )}
      <View style={styles.code}>
        <CodeInput
          ref={inputRef}
          aria-label={t('OTP')}
          value={code}
          onChange={changeCode}
          errorMessage={error}
          editable={!isCodeAccepted && !isSubmittingCode}
          isKeyboardOpen={isKeyboardOpen}
        />
      </View>
      <View style={styles.resend}>
        <Button
          type="text"
          label={t('RESEND')}
          loading={isResending}
          disabled={!canResend || isCodeAccepted}
          onPress={resend}
        />
        <Timer
          ref={resendCountdownRef}
          style={{ color: tokens.PRIMARY.REGULAR }}
          onTimerFinished={() => setCanResend(true)}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  form: { alignItems: 'center', gap: 12, paddingTop: 32, paddingBottom: PAGE.PADDING.VERTICAL },
  sent: { fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 28, textAlign: 'center' },
  address: { writingDirection: 'ltr' },
  code: { marginTop: 20 },
  resend: { flexDirection: 'row-reverse', alignItems: 'center', gap: 16 },
});
