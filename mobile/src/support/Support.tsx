/*
 * Lets the user write to the support team. The input lives in one `useForm` object, and the
 * visible fields and the state of the submit button are derived from its values on each render.
 * Submitting checks the e-mail address first; if it passes, the form gets a callback that collects
 * the device data and sends everything in one message. The phone number comes from the profile for
 * display and isn't added to the message here.
 */
import { digitsToEn, showToast } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useSendFeedbackMutation } from '@mirvela/data/src/support/support';
import type { AppSection, SupportSubject } from '@mirvela/data/src/support/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../common/form/useForm';
import { getSupportDeviceInfo } from './getSupportDeviceInfo';
import { SelectField } from './SelectField';
import { SECTIONS, SUBJECTS } from './subjects';

/**
 * `subject` and `section` are undefined until the user picks them, while `text` and `email` are
 * strings from the start, so an empty string means that nothing was filled in.
 */
type Fields = { subject?: SupportSubject; section?: AppSection; text: string; email: string };

export function Support() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.SUPPORT' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { data: profile } = useProfileQuery(false);

  // The e-mail address of the profile is the default, even if the profile loads after the form has opened.
  const form = useForm<Fields>({
    draftKey: 'support',
    savedValues: { text: '', email: profile?.email ?? '' },
    close: () => goBackOrOpen(PAGES.FAQ.COMPONENT),
  });
  const { subject, section, text, email } = form.values;
  const [emailError, setEmailError] = useState('');

  const isProblem = subject === 'report_problem';
  // A section is required for a problem report and for no other subject. With text and an e-mail
  // address filled in, "suggest" is complete at once, but "report_problem" stays incomplete until
  // a section is picked. The address only has to be non-empty here; its format is checked in
  // `send`.
  const isComplete = Boolean(text && subject && email && (section || !isProblem));

  const { mutateAsync: sendMessage } = useSendFeedbackMutation(() =>
    showToast({ text: t('YOUR_MESSAGE_HAS_BEEN_SENT') }),
  );

  function send() {
    // Some keyboards add a space after an e-mail address.
    const userEmail = digitsToEn(email).trim();
    // The converted and trimmed address is both checked and sent. The form keeps the text as the
    // user typed it.
    const { isValid, error } = Validator.email(userEmail);
    setEmailError(error.message);
    // The submit button is already disabled without a subject. The check here also narrows the
    // type, so that `category` below can't be undefined.
    if (!isValid || !subject) return;
    // `section` is undefined unless a problem is reported, because picking a subject clears it. A
    // section chosen earlier therefore doesn't go out with a different subject.
    const formData = { text, userEmail, category: subject, project: section };
    // `getSupportDeviceInfo` catches failures of its two lookups, so missing device data doesn't
    // stop the message. A failure of `sendMessage` rejects the promise that the callback returns
    // to the form.
    form.save(async () => sendMessage({ ...formData, ...(await getSupportDeviceInfo()) }));
  }

  return (
    <Page
      isScrollable
      header={<Header title={t('TITLE')} />}
      style={styles.page}
      footer={
        <Button fullWidth label={t('SUBMIT')} disabled={!isComplete} loading={form.isSaving} onPress={send} />
      }
    >
      <View style={styles.hint}>
        <Icon name="Info" color={tokens.PRIMARY.REGULAR} />
        <Text style={styles.hintText}>{t('HINT')}</Text>
      </View>
      <SelectField
        label={t('SUBJECT')}
        placeholder={t('SUBJECT_PLACEHOLDER')}
        items={SUBJECTS.map(({ value, textKey }) => ({ value, text: t(textKey) }))}
        value={subject}
        onChange={(newSubject) => form.change({ subject: newSubject, section: undefined })}
      />
      {isProblem && (
        <SelectField
          label={t('APP_SECTION')}
          placeholder={t('APP_SECTION_PLACEHOLDER')}
          items={SECTIONS.map(({ value, textKey }) => ({ value, text: t(textKey) }))}
          value={section}
          onChange={(newSection) => form.change({ section: newSection })}
        />
      )}
      <View>
        <Input disabled hasError={false} label={t('PHONE_NUMBER')} value={profile?.phone ?? ''} />
      </View>
      <View>
        <Input
          label={t('EMAIL')}
          placeholder={t('EMAIL_PLACEHOLDER')}
          keyboardType="email-address"
          autoComplete="email"
          autoCapitalize="none"
          maxLength={Validator.lengths.email}
          value={email}
          errorMessage={emailError}
          onChangeText={(newEmail) => {
            form.change({ email: newEmail });
            // The address is only checked on submit, so an old error would otherwise stay below
            // text that the user has already changed.
            setEmailError('');
          }}
        />
        <Input
          multiline
          hasError={false}
          label={t('FEEDBACK_CONTENT')}
          placeholder={t('DESCRIPTION_PLACEHOLDER')}
          maxLength={Validator.lengths.feedback}
          value={text}
          onChangeText={(newText) => form.change({ text: newText })}
        />
      </View>
    </Page>
  );
}

const getStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({
    page: { gap: 20, paddingVertical: 16 },
    hint: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: PRIMARY.LIGHT,
    },
    hintText: { flex: 1, fontSize: 12, lineHeight: 22 },
  }),
);
