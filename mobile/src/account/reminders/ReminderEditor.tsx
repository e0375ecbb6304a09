import {
  useAddReminderMutation,
  useDeleteReminderMutation,
  useEditReminderMutation,
} from '@mirvela/data/src/reminders/reminders';
import type { PillReminder } from '@mirvela/data/src/reminders/types';
import { WeekDays } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, returnTo } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Strip } from '@mirvela/ui/src/basics/Strip';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ConfirmModal } from '../modals/ConfirmModal';
import { fieldLabel } from './fieldLabel';
import { ReminderCounter } from './ReminderCounter';
import { ReminderEndDate } from './ReminderEndDate';
import { ReminderTime } from './ReminderTime';
import { bodyOf, emptyForm, formOf, PillsTypes, type ReminderForm, withCount } from './reminderForm';
import { SelectItem } from './SelectItem';

/** The form for a stored reminder, or for a new one. */
export function ReminderEditor({ reminder }: { reminder?: PillReminder }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDER_DETAILS' });
  const { t: spoken } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const label = fieldLabel(useTheme().tokens);
  const [form, setForm] = useState(() => (reminder ? formOf(reminder) : emptyForm()));
  const change = (part: Partial<ReminderForm>) => setForm((latest) => ({ ...latest, ...part }));
  const { pillName, text, days, icon, times, endDate } = form;

  const { isBusy, save, remove } = useReminderWrites(reminder?.id);
  const [isAsked, ask] = useState(false);

  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      style={styles.page}
      header={
        <Header
          title={t('TITLE')}
          leftActions={
            reminder && [
              <Icon
                key="delete"
                name="Delete"
                aria-label={spoken('REMOVE')}
                disabled={isBusy}
                onPress={() => ask(true)}
              />,
            ]
          }
        />
      }
      footer={
        <Button
          fullWidth
          label={t('SAVE')}
          loading={isBusy}
          disabled={pillName === ''}
          onPress={() => save(form)}
        />
      }
    >
      <View style={styles.padded}>
        <Input
          label={t('PILL_NAME')}
          placeholder={t('PILL_NAME_EXAMPLE')}
          maxLength={Validator.lengths.reminderName}
          hasError={false}
          value={pillName}
          onChangeText={(value) => change({ pillName: value })}
        />
      </View>
      <View role="group" aria-label={t('WEEKS_DAYS')} style={styles.days}>
        <Text style={[label, styles.padded]}>{t('WEEKS_DAYS')}</Text>
        <TagSelector
          hasHorizontalPadding
          items={WeekDays}
          selectedItems={days.map((value) => ({ value, label: '' }))}
          onSelect={(selection) => change({ days: selection.map(({ value }) => value) })}
          itemStyle={styles.day}
        />
      </View>
      <View style={[styles.padded, styles.times]}>
        <ReminderCounter
          label={t('PILL_COUNT')}
          count={times.length}
          onChange={(count) => change({ times: withCount(times, count) })}
        />
        {times.map((time, index) => (
          <ReminderTime
            // biome-ignore lint/suspicious/noArrayIndexKey: a time is known by its place
            key={index}
            id={index}
            item={time}
            setModalTime={(chosen, id) =>
              change({ times: times.map((old, place) => (place === id ? chosen : old)) })
            }
          />
        ))}
      </View>
      <View style={styles.padded}>
        <Input
          label={t('DESCRIPTION_TITLE')}
          placeholder={t('DESCRIPTION_PLACEHOLDER')}
          maxLength={Validator.lengths.reminderDescription}
          hasError={false}
          inputStyle={styles.rightToLeft}
          value={text}
          onChangeText={(value) => change({ text: value })}
        />
      </View>
      <View>
        <Text style={[label, styles.padded]}>{t('PILL_PICTURES')}</Text>
        <Strip role="radiogroup" aria-label={t('PILL_PICTURES')} contentContainerStyle={styles.pictures}>
          {PillsTypes.map((item) => (
            <SelectItem
              key={item.icon}
              item={item}
              selected={item.icon === icon}
              onItemSelect={(chosen) => change({ icon: chosen })}
            />
          ))}
        </Strip>
      </View>
      <View style={styles.padded}>
        <ReminderEndDate endDate={endDate} setEndDate={(day) => change({ endDate: day })} />
      </View>
      <ConfirmModal
        title={t('DELETE_MESSAGE', { reminderName: pillName })}
        visible={isAsked}
        onDismiss={() => ask(false)}
        onConfirm={() => {
          ask(false);
          remove();
        }}
      />
    </Page>
  );
}

/** Saves or deletes the reminder, and goes to the list when that has worked: at once, or when she is here again. */
function useReminderWrites(id?: number) {
  const [isDone, setDone] = useState(false);
  const done = () => setDone(true);
  const addition = useAddReminderMutation(done);
  const edit = useEditReminderMutation(done);
  const deletion = useDeleteReminderMutation(done);
  useFocusEffect(
    useCallback(() => {
      if (isDone) returnTo(PAGES.REMINDERS.COMPONENT);
    }, [isDone]),
  );
  return {
    isBusy: isDone || addition.isLoading || edit.isLoading || deletion.isLoading,
    save(form: ReminderForm) {
      const item = bodyOf(form);
      if (id === undefined) addition.mutate(item);
      else edit.mutate({ id, item });
    },
    remove() {
      if (id !== undefined) deletion.mutate({ id });
    },
  };
}

const styles = StyleSheet.create({
  page: { gap: 24, paddingVertical: 16 },
  padded: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  // The chips bring room of their own.
  days: { marginBottom: -16 },
  day: { minWidth: 68 },
  times: { gap: 12 },
  rightToLeft: { writingDirection: 'rtl' },
  pictures: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 4 },
});
