import { openUrl } from '@mirvela/core';
import { DEVICE_TYPE } from '@mirvela/data/src/account/session';
import { useAuthenticateMutation } from '@mirvela/data/src/account/signIn';
import { URLS } from '@mirvela/data/src/client/urls';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Logo } from '@mirvela/ui/src/artwork/Logo';
import { Typo } from '@mirvela/ui/src/artwork/Typo';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Switch } from '@mirvela/ui/src/choice/Switch';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ContactInput } from '../../common/contact/ContactInput';
import {
  AuthActionType,
  AuthField,
  createCodeRequest,
  getContactError,
  isComplete,
} from '../../common/contact/contact';
import { useLatest } from '../../common/form/useLatest';

/** Nothing that the last user saw may show up for the next one. */
function useEmptyCache() {
  const { queryClient } = useQueryClient();
  useFocusEffect(
    useCallback(() => {
      queryClient.cancelQueries();
      queryClient.clear();
    }, [queryClient]),
  );
}

/** Signs up and in: whoever gives a phone number or an e-mail address is sent a code. */
export function Join() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.JOIN' });
  const [field, setField] = useState<AuthField>(AuthField.PhoneNumber);
  const [texts, setTexts] = useState({ phone: '', email: '' });
  const [error, setError] = useState('');
  const { mutateAsync: sendCode, isLoading } = useAuthenticateMutation();
  useEmptyCache();

  const isEmail = field === AuthField.Email;
  const text = texts[field];
  const now = useLatest(text);

  async function submit() {
    if (isLoading) return;
    const message = getContactError(field, text);
    setError(message);
    if (message) return;
    try {
      const request = await createCodeRequest(field, text);
      const { data } = await sendCode({ ...request, deviceType: DEVICE_TYPE, deviceToken: '' });
      // The code went to what she has corrected since.
      if (now() !== text) return;
      Keyboard.dismiss();
      pushTo(PAGES.VERIFY.COMPONENT, { inputType: field, data: text, actionType: AuthActionType.Login });
      Analytics.logEvent(isEmail ? AnalyticsEvents.AddEmail : AnalyticsEvents.AddPhoneNumber, {
        signup: String(data.signUp),
      });
    } catch (failure) {
      setError(getErrorMessage(failure));
    }
  }

  return (
    <Page
      isScrollable
      style={styles.form}
      footerShadow={false}
      footer={
        <>
          <Policy />
          <Button
            fullWidth
            label={t('LOGIN_OR_SIGN_UP')}
            loading={isLoading}
            disabled={!isComplete(field, text)}
            onPress={submit}
          />
        </>
      }
    >
      <Brand />
      <View style={styles.switch}>
        <Switch
          initial={1}
          options={[
            { label: t('EMAIL_ADDRESS'), value: 1 },
            { label: t('PHONE_NUMBER'), value: 0 },
          ]}
          onPress={(value) => {
            setField(value === 0 ? AuthField.PhoneNumber : AuthField.Email);
            setError('');
          }}
        />
      </View>
      <Text style={styles.prompt}>
        {t(isEmail ? 'ENTER_EMAIL_TO_SEND_CODE' : 'ENTER_PHONE_NUMBER_TO_SEND_CODE')}
      </Text>
      <ContactInput
        key={field}
        field={field}
        aria-label={t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER').trim()}
        value={text}
        placeholder={t(isEmail ? 'DEFAULT_EMAIL' : 'DEFAULT_PHONE_NUMBER')}
        errorMessage={error}
        returnKeyType="go"
        onSubmitEditing={submit}
        onChangeText={(typed) => {
          setTexts({ ...texts, [field]: typed });
          setError('');
        }}
      />
    </Page>
  );
}

function Brand() {
  const { tokens } = useTheme();
  return (
    <View style={styles.brand}>
      <Typo size={70} color={tokens.PRIMARY.REGULAR} />
      <Logo width={35} height={32} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

function Policy() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.JOIN' });
  return (
    <View style={styles.policy}>
      <Text style={styles.small}>{t('POLICY_POSTFIX')}</Text>
      <Press role="link" onPress={() => openUrl(URLS.TERMS_CONDITION)}>
        <Text style={[styles.small, styles.link, { color: tokens.PRIMARY.REGULAR }]}>{t('POLICY')}</Text>
      </Press>
      <Text style={styles.small}>{t('POLICY_PREFIX').trim()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { paddingTop: 48, paddingBottom: PAGE.PADDING.VERTICAL },
  brand: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 10 },
  // On a small phone its words need the room.
  switch: { width: '60%', minWidth: 210, alignSelf: 'center', marginTop: 40 },
  prompt: { marginTop: 32, marginBottom: 16, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 26 },
  policy: { flexDirection: 'row-reverse', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4 },
  small: { fontSize: 12, lineHeight: 22 },
  link: { textDecorationLine: 'underline' },
});
