/*
 * Shows the form that creates, edits or deletes a pill reminder. `useForm` holds the values: the
 * fields read them from `values` and report partial updates through `change`. On saving, an
 * existing reminder gets the user's changes applied to its latest version, while a new one is sent
 * as a whole. Deleting needs a confirmation in a dialog and shares its busy state with saving.
 */
import type { ReminderSaveAttempts } from '@mirvela/data/src/reminders/findCreatedReminder';
import {
  useAddReminderMutation,
  useDeleteReminderMutation,
  useEditLatestReminderMutation,
  useReminder,
} from '@mirvela/data/src/reminders/reminders';
import type { PillReminder } from '@mirvela/data/src/reminders/types';
import { Date, DateFormat, WeekDays } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, popTo } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../common/form/useForm';
import { ConfirmModal } from '../modals/ConfirmModal';
import { getFieldLabelStyle } from './getFieldLabelStyle';
import { ReminderCounter } from './ReminderCounter';
import { ReminderEndDate } from './ReminderEndDate';
import { ReminderTime } from './ReminderTime';
import {
  createEmptyForm,
  hasSameValues,
  PillsTypes,
  type ReminderForm,
  resizeTimeList,
  toReminderForm,
  toRequestBody,
} from './reminderForm';
import { SelectItem } from './SelectItem';

/**
 * Created once when the module loads, so a new reminder gets the same `savedValues` object on each
 * render.
 */
const EMPTY_FORM = createEmptyForm();

/** Edits `reminder`. Without this prop, the form creates a new reminder. */
export function ReminderEditor({ reminder }: { reminder?: PillReminder }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDER_DETAILS' });
  const { t: translateAccessibilityText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const labelStyle = getFieldLabelStyle(useTheme().tokens);
  // The list is used to recognize a new reminder that has already been created. While there is no
  // data, the empty list means that nothing can match.
  const { data: reminders = [] } = useReminder(false);
  // The id in the draft key keeps the drafts of different reminders apart: the reminder with id 7
  // uses `reminder 7`, and a new reminder has no id in its key. An existing reminder is compared
  // only with itself, a new one with the whole list.
  const form = useForm<ReminderForm, ReminderSaveAttempts>({
    draftKey: `reminder ${reminder?.id ?? ''}`,
    savedValues: reminder ? toReminderForm(reminder) : EMPTY_FORM,
    close: () => popTo(PAGES.REMINDERS.COMPONENT),
    // An earlier request may have saved these values although its response was lost. A new reminder can't be one of
    // `idsBeforeFirstAttempt`, because those reminders existed before the first request.
    isAlreadySaved: (formValues, { idsBeforeFirstAttempt = [] } = {}) =>
      (reminder ? [reminder] : reminders).some(
        (savedReminder) =>
          !idsBeforeFirstAttempt.includes(savedReminder.id) && hasSameValues(formValues, savedReminder),
      ),
  });
  const { values, change } = form;
  // The handlers below build new lists from these values and pass them to `change`. They don't
  // modify the lists in place.
  const { pillName, note, days, icon, times, endDate } = values;

  const { mutateAsync: addReminder } = useAddReminderMutation();
  const { mutateAsync: editReminder } = useEditLatestReminderMutation();
  const { mutate: deleteReminder, isLoading: isDeleting } = useDeleteReminderMutation(form.discardAndClose);
  // Either request puts the save button into its loading state and disables the delete icon, so
  // the dialog can't be opened from there while a save is running.
  const isBusy = form.isSaving || isDeleting;
  // An edit and a creation need different bodies. If the user has changed only the note, the other
  // fields of an edit come from the latest reminder, so a newer name from elsewhere isn't
  // overwritten with the one that this form was opened with. A new reminder has no saved version
  // to merge with, so all values are sent, together with the record of earlier attempts.
  const save = () =>
    form.save((changes, earlierSaveAttempts) =>
      reminder
        ? editReminder({
            id: reminder.id,
            // `changes` has to be spread last, otherwise the latest reminder would overwrite the
            // user's edits. Lists such as `times` are replaced as a whole and not merged entry by
            // entry.
            edit: (latestReminder) => toRequestBody({ ...toReminderForm(latestReminder), ...changes }),
          })
        : addReminder({ ...toRequestBody(values), earlierSaveAttempts }),
    );
  const [isDeleteModalOpen, setDeleteModalOpen] = useState(false);

  // A time is identified only by its position, so each `ReminderTime` passes its index back, and
  // just that entry is replaced: with the times 08:00 and 20:00, a change to 21:15 at index 1
  // gives 08:00 and 21:15. The counter adds or removes entries through `resizeTimeList`. The form
  // stores the end date as text, or as null for no end, and converts it to a `Date` only for its
  // field. Days are stored as bare values, so they are wrapped into items for `TagSelector` and
  // unwrapped again after a selection.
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
                aria-label={translateAccessibilityText('REMOVE')}
                disabled={isBusy}
                onPress={() => setDeleteModalOpen(true)}
              />,
            ]
          }
        />
      }
      footer={
        <Button fullWidth label={t('SAVE')} loading={isBusy} disabled={pillName === ''} onPress={save} />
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
      <View role="group" aria-label={t('WEEKS_DAYS')} style={styles.weekDays}>
        <Text style={[labelStyle, styles.padded]}>{t('WEEKS_DAYS')}</Text>
        <TagSelector
          hasHorizontalPadding
          items={WeekDays}
          selectedItems={days.map((value) => ({ value, label: '' }))}
          onSelect={(selection) => change({ days: selection.map(({ value }) => value) })}
          itemStyle={styles.weekDay}
        />
      </View>
      <View style={[styles.padded, styles.times]}>
        <ReminderCounter
          label={t('PILL_COUNT')}
          initialValue={times.length}
          onChange={(count) => change({ times: resizeTimeList(times, count) })}
        />
        {times.map((time, index) => (
          <ReminderTime
            // biome-ignore lint/suspicious/noArrayIndexKey: the times have no ids, only a position
            key={index}
            id={index}
            item={time}
            setModalTime={(newTime, changedIndex) =>
              change({
                times: times.map((oldTime, timeIndex) => (timeIndex === changedIndex ? newTime : oldTime)),
              })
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
          value={note}
          onChangeText={(value) => change({ note: value })}
        />
      </View>
      <View>
        <Text style={[labelStyle, styles.padded]}>{t('PILL_PICTURES')}</Text>
        <HorizontalScroll
          role="radiogroup"
          aria-label={t('PILL_PICTURES')}
          contentContainerStyle={styles.pictures}
        >
          {PillsTypes.map((item) => (
            <SelectItem
              key={item.icon}
              item={item}
              selected={item.icon === icon}
              onItemSelect={() => change({ icon: item.icon })}
            />
          ))}
        </HorizontalScroll>
      </View>
      <View style={styles.padded}>
        <ReminderEndDate
          endDate={endDate ? Date(endDate) : null}
          setEndDate={(newEndDate) =>
            change({ endDate: newEndDate ? newEndDate.toFormat(DateFormat.Standard, true) : null })
          }
        />
      </View>
      <ConfirmModal
        title={t('DELETE_MESSAGE', { reminderName: pillName })}
        visible={isDeleteModalOpen}
        onDismiss={() => setDeleteModalOpen(false)}
        onConfirm={() => {
          // The dialog closes before the request starts. Its delete icon exists only for a saved
          // reminder, so the check below mainly narrows the type.
          setDeleteModalOpen(false);
          if (reminder) deleteReminder({ id: reminder.id });
        }}
      />
    </Page>
  );
}

/**
 * The page has no horizontal padding of its own, so that the row of pictures can scroll up to the
 * screen edges. Sections that need the margin add `padded`, and the pictures have it inside their
 * scrolled content.
 */
const styles = StyleSheet.create({
  page: { gap: 24, paddingVertical: 16 },
  padded: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  // `TagSelector` already has a bottom margin. The negative margin cancels it, otherwise the space would be too large.
  weekDays: { marginBottom: -16 },
  weekDay: { minWidth: 68 },
  times: { gap: 12 },
  rightToLeft: { writingDirection: 'rtl' },
  pictures: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 4 },
});
