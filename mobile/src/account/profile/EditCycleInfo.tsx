import {
  type OnboardingQuestion,
  useJoinAnswerOnboardingQuestions,
  useOnboardingQuestions,
} from '@mirvela/data/src/account/onboarding';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../common/form/useForm';
import {
  createPickerRow,
  FIELDS,
  getSavedValues,
  type PickedValues,
  type PickerDialog,
  toAnswers,
  withPickedValue,
} from './cycleInfo';
import { EditInfoRow } from './EditInfoRow';
import { PickerModal } from './PickerModal';

/** Puts right what she once guessed: her year of birth and her usual lengths. */
export function EditCycleInfo() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CYCLE_INFO' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const profile = useProfileQuery();
  const questions = useOnboardingQuestions();
  const answers = profile.data?.onboardingQuestions ?? {};
  const savedValues = getSavedValues(answers);
  const form = useForm<PickedValues>({
    draftKey: 'cycle',
    savedValues,
    close: () => goBackOrOpen(PAGES.PROFILE.COMPONENT),
    // A number that she has picked comes back as a text.
    isAlreadySaved: (values) =>
      FIELDS.every((_, index) => String(values[index]) === String(savedValues[index])),
  });
  const { mutateAsync: answer } = useJoinAnswerOnboardingQuestions(() =>
    Toast.show({ text: t('EDIT_SUCCESS') }),
  );
  const [dialog, setDialog] = useState<PickerDialog>({ isOpen: false });
  const { row, isOpen, value } = dialog;
  const values = { ...form.values, ...(row && value !== undefined && { [row.index]: value }) };

  const open = (index: number, question?: OnboardingQuestion) => {
    const field = FIELDS[index];
    if (!question || !field) return undefined;
    return () =>
      setDialog({
        isOpen: true,
        row: createPickerRow(index, question, values[index], answers[field.answer]),
      });
  };
  return (
    <Page
      {...getPageState([profile, questions])}
      isScrollable
      header={<Header title={t('TITLE')} />}
      style={styles.page}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT')}
          loading={form.isSaving}
          disabled={!form.isChanged}
          onPress={() => form.save((picked) => answer(toAnswers(picked)))}
        />
      }
    >
      <View>
        {FIELDS.map(({ title, modelKey }, index) => (
          <Fragment key={modelKey}>
            {index > 0 && <Divider />}
            <EditInfoRow
              title={t(title)}
              value={values[index] || '-'}
              onPress={open(
                index,
                questions.data.find((question) => question.modelKey === modelKey),
              )}
            />
          </Fragment>
        ))}
      </View>
      <View style={styles.hint}>
        <Icon name="Info" color={tokens.PRIMARY.REGULAR} />
        <Text style={styles.advice}>{t('ONBOARDING_HINT')}</Text>
      </View>
      <PickerModal
        selectedRow={row}
        visible={isOpen}
        onPickerChange={({ value }) => setDialog((latest) => withPickedValue(latest, value))}
        close={() => {
          if (row && value !== undefined) form.change({ [row.index]: value });
          setDialog({ row, isOpen: false });
        }}
        // She gives up all that she has picked on this visit.
        onDismiss={() => {
          form.change(savedValues);
          setDialog({ row, isOpen: false });
        }}
      />
    </Page>
  );
}

const stylesOf = themed(({ PRIMARY }) =>
  StyleSheet.create({
    page: { gap: 24, paddingVertical: 8 },
    hint: {
      flexDirection: 'row-reverse',
      gap: 8,
      padding: 16,
      borderRadius: 12,
      backgroundColor: PRIMARY.LIGHT,
    },
    advice: { flex: 1, fontSize: 12, lineHeight: 24 },
  }),
);
