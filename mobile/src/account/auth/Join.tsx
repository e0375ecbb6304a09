import { isTouchDevice, openUrl } from '@mirvela/core';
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
import { useCallback, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInput, View } from 'react-native';
import { ContactInput } from '../../common/contact/ContactInput';
import {
  AuthActionType,
  AuthField,
  createCodeRequest,
  getContactError,
  isContactComplete,
} from '../../common/contact/contact';
import { useLatestValueGetter } from '../../common/form/useLatestValueGetter';

/** Clears the query cache. Otherwise the next user could see the previous user's data. */
function useClearCacheOnFocus() {
  const { queryClient } = useQueryClient();
  useFocusEffect(
    useCallback(() => {
      queryClient.cancelQueries();
      queryClient.clear();
    }, [queryClient]),
  );
}

/** Sends a code to a phone number or an e-mail address. New users sign up with the same form. */
export function Join() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.JOIN' });
  const [contactType, setContactType] = useState<AuthField>(AuthField.PhoneNumber);
  const [contacts, setContacts] = useState({ phone: '', email: '' });
  const [error, setError] = useState('');
  const { mutateAsync: sendCode, isLoading } = useAuthenticateMutation();
  useClearCacheOnFocus();

  const contactFieldRef = useRef<TextInput>(null);
  useFocusEffect(
    useCallback(() => {
      // On touch screens, this would open the on-screen keyboard.
      if (!isTouchDevice) contactFieldRef.current?.focus();
    }, []),
  );

  const isEmail = contactType === AuthField.Email;
  const contact = contacts[contactType];
  const getLatestContact = useLatestValueGetter(contact);

  async function submit() {
    if (isLoading) return;
    const validationError = getContactError(contactType, contact);
    setError(validationError);
    if (validationError) return;
    try {
      const request = await createCodeRequest(contactType, contact);
      const { data } = await sendCode({ ...request, deviceType: DEVICE_TYPE, deviceToken: '' });
      // The user has edited the field since the press, so the code was sent to the old phone number or address.
      if (getLatestContact() !== contact) return;
      Keyboard.dismiss();
      pushTo(PAGES.VERIFY.COMPONENT, {
        inputType: contactType,
        data: contact,
        actionType: AuthActionType.Login,
      });
      Analytics.logEvent(isEmail ? AnalyticsEvents.AddEmail : AnalyticsEvents.AddPhoneNumber, {
        signup: String(data.signUp),
      });
    } catch (requestError) {
      setError(getErrorMessage(requestError));
    }
  }

  return (
    <Page
      isScrollable
      style={styles.form}
      hasFooterShadow={false}
      footer={
        <>
          <Policy />
          <Button
            fullWidth
            label={t('LOGIN_OR_SIGN_UP')}
            loading={isLoading}
            disabled={!isContactComplete(contactType, contact)}
            onPress={submit}
          />
        </>
      }
    >
      <Brand />
      <View style={styles.contactTypeSwitch}>
        <Switch
          initial={1}
          options={[
            { label: t('EMAIL_ADDRESS'), value: 1 },
            { label: t('PHONE_NUMBER'), value: 0 },
          ]}
          onPress={(value) => {
            setContactType(value === 0 ? AuthField.PhoneNumber : AuthField.Email);
            setError('');
          }}
        />
      </View>
      <Text style={styles.introText}>
        {t(isEmail ? 'ENTER_EMAIL_TO_SEND_CODE' : 'ENTER_PHONE_NUMBER_TO_SEND_CODE')}
      </Text>
      <ContactInput
        key={contactType}
        ref={contactFieldRef}
        contactType={contactType}
        aria-label={t(isEmail ? 'EMAIL_ADDRESS' : 'PHONE_NUMBER').trim()}
        value={contact}
        placeholder={t(isEmail ? 'DEFAULT_EMAIL' : 'DEFAULT_PHONE_NUMBER')}
        errorMessage={error}
        returnKeyType="go"
        onSubmitEditing={submit}
        onChangeText={(newContact) => {
          setContacts({ ...contacts, [contactType]: newContact });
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
      <Text style={styles.policyText}>{t('POLICY_POSTFIX')}</Text>
      <Press role="link" href={URLS.TERMS_CONDITION} onPress={() => openUrl(URLS.TERMS_CONDITION)}>
        <Text style={[styles.policyText, styles.link, { color: tokens.PRIMARY.REGULAR }]}>{t('POLICY')}</Text>
      </Press>
      <Text style={styles.policyText}>{t('POLICY_PREFIX').trim()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { paddingTop: 48, paddingBottom: PAGE.PADDING.VERTICAL },
  brand: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 10 },
  // `minWidth` leaves enough space for the labels on small phones.
  contactTypeSwitch: { width: '60%', minWidth: 210, alignSelf: 'center', marginTop: 40 },
  introText: { marginTop: 32, marginBottom: 16, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 26 },
  policy: { flexDirection: 'row-reverse', flexWrap: 'wrap', justifyContent: 'center', columnGap: 4 },
  policyText: { fontSize: 12, lineHeight: 22 },
  link: { textDecorationLine: 'underline' },
});
