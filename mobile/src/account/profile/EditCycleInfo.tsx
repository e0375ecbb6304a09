import {
  type OnboardingQuestion,
  useOnboardingQuestions,
  useJoinAnswerOnboardingQuestions as useSaveAnswersMutation,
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
  CYCLE_FIELDS,
  type CycleFieldValues,
  getPickerSettings,
  getSavedValues,
  type PickerDialog,
  toAnswers,
  withPickedValue,
} from './cycleInfo';
import { EditInfoRow } from './EditInfoRow';
import { PickerModal } from './PickerModal';

/** Edits the year of birth, cycle length and period length. The onboarding questions set the same values. */
export function EditCycleInfo() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CYCLE_INFO' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const profileQuery = useProfileQuery();
  const questionsQuery = useOnboardingQuestions();
  const answers = profileQuery.data?.onboardingQuestions ?? {};
  const savedValues = getSavedValues(answers);
  const form = useForm<CycleFieldValues>({
    draftKey: 'cycle',
    savedValues,
    close: () => goBackOrOpen(PAGES.PROFILE.COMPONENT),
    // The server returns numbers as text, so compare all values as text.
    isAlreadySaved: (values) =>
      CYCLE_FIELDS.every((_, index) => String(values[index]) === String(savedValues[index])),
  });
  const { mutateAsync: saveAnswers } = useSaveAnswersMutation(() => Toast.show({ text: t('EDIT_SUCCESS') }));
  const [dialog, setDialog] = useState<PickerDialog>({ isOpen: false });
  const { selectedRow, isOpen: isPickerOpen, pickedValue } = dialog;
  const values = {
    ...form.values,
    ...(selectedRow && pickedValue !== undefined && { [selectedRow.index]: pickedValue }),
  };

  const createOpenHandler = (index: number, question?: OnboardingQuestion) => {
    const field = CYCLE_FIELDS[index];
    if (!question || !field) return undefined;
    return () =>
      setDialog({
        isOpen: true,
        selectedRow: getPickerSettings(index, question, values[index], answers[field.profileKey]),
      });
  };
  return (
    <Page
      {...getPageState([profileQuery, questionsQuery])}
      isScrollable
      header={<Header title={t('TITLE')} />}
      style={styles.page}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT')}
          loading={form.isSaving}
          disabled={!form.isChanged}
          onPress={() => form.save((changedValues) => saveAnswers(toAnswers(changedValues)))}
        />
      }
    >
      <View>
        {CYCLE_FIELDS.map(({ titleKey, modelKey }, index) => (
          <Fragment key={modelKey}>
            {index > 0 && <Divider />}
            <EditInfoRow
              title={t(titleKey)}
              value={values[index] || '-'}
              onPress={createOpenHandler(
                index,
                questionsQuery.data.find((question) => question.modelKey === modelKey),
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
        selectedRow={selectedRow}
        visible={isPickerOpen}
        onPickerChange={({ value: newValue }) =>
          setDialog((currentDialog) => withPickedValue(currentDialog, newValue))
        }
        close={() => {
          if (selectedRow && pickedValue !== undefined) form.change({ [selectedRow.index]: pickedValue });
          setDialog({ selectedRow, isOpen: false });
        }}
        // Cancelling resets all three values, not only the selected row.
        onDismiss={() => {
          form.change(savedValues);
          setDialog({ selectedRow, isOpen: false });
        }}
      />
    </Page>
  );
}

const getStyles = themed(({ PRIMARY }) =>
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
