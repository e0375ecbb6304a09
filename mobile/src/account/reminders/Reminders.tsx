/*
 * Shows the user's medicine reminders as a list and lets the user edit, delete or add one. Saved
 * reminders come from a query and fill the list, while reminders whose save request is still
 * pending appear below them in the footer. Adding and editing open the same page, with a
 * `reminderId` only for editing. Deleting goes through a dialog: a row stores an id, the dialog
 * looks it up in the current list, and confirming passes it to `useDeleteReminders`, which tracks
 * the running requests.
 */
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { findCreatedReminder } from '@mirvela/data/src/reminders/findCreatedReminder';
import {
  useDeleteReminderMutation,
  usePendingReminders,
  useReminder,
} from '@mirvela/data/src/reminders/reminders';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ConfirmModal } from '../modals/ConfirmModal';
import { PendingReminderRow, ReminderRow } from './ReminderRow';

const EDITOR_PAGE = PAGES.REMINDER_DETAILS.COMPONENT;

export function Reminders() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDERS' });
  const { tokens } = useTheme();
  const { featureStates } = useFeatureFlag();
  // A flag without an entry counts as off, because undefined isn't equal to `Flagged`.
  const isFlagOn = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const remindersQuery = useReminder(!isFlagOn(FeatureFlagType.HideReminders));
  // Undefined as long as the query has no data, so the code below falls back to an empty list.
  const { data: reminders } = remindersQuery;
  const pendingReminders = usePendingReminders();
  // The list may already contain a new reminder although the request that creates it is still running. Without this
  // filter, the reminder would be shown twice.
  const unlistedPendingReminders = pendingReminders.filter(
    ({ earlierSaveAttempts = {} }) => !findCreatedReminder(reminders ?? [], earlierSaveAttempts),
  );

  // Only the id is stored, and the dialog takes the name from the current list. If 7 is stored and
  // reminder 7 leaves the list, the lookup finds nothing and `visible` becomes false, although the
  // stored id is still 7.
  const [reminderIdToDelete, setReminderIdToDelete] = useState<number>();
  // Becomes undefined when the reminder is removed from the list. This closes the dialog.
  const reminderToDelete = reminders?.find(({ id }) => id === reminderIdToDelete);
  const { idsBeingDeleted, deleteReminder } = useDeleteReminders();

  return (
    <Page
      {...getPageState(remindersQuery)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
      isUnderConstruction={isFlagOn(FeatureFlagType.RemindersUnderConstruction)}
    >
      <List
        data={reminders ?? []}
        keyExtractor={({ id }) => String(id)}
        showsVerticalScrollIndicator={false}
        renderItem={({ item, index }) => (
          <>
            {index > 0 && <Divider />}
            <ReminderRow
              reminder={item}
              onEdit={() => goTo(EDITOR_PAGE, { reminderId: item.id })}
              onDelete={() => setReminderIdToDelete(item.id)}
            />
          </>
        )}
        ListFooterComponent={
          <>
            {unlistedPendingReminders.map((item) => (
              <Fragment key={item.pillName}>
                {reminders?.length ? <Divider /> : null}
                <PendingReminderRow reminder={item} />
              </Fragment>
            ))}
            <Button
              type="text"
              label={t('ADD_PILL')}
              rightIcon={{ name: 'Add', size: 18, color: tokens.PRIMARY.REGULAR }}
              style={styles.addButton}
              // The form still contains the reminder that is being saved, so the user can't add another one yet.
              disabled={pendingReminders.length > 0}
              onPress={() => goTo(EDITOR_PAGE)}
            />
          </>
        }
      />
      <ConfirmModal
        title={t('DELETE_MESSAGE', { reminderName: reminderToDelete?.pillName ?? '' })}
        visible={reminderToDelete !== undefined}
        loading={reminderToDelete !== undefined && idsBeingDeleted.includes(reminderToDelete.id)}
        onConfirm={() => reminderToDelete && deleteReminder(reminderToDelete.id)}
        onDismiss={() => setReminderIdToDelete(undefined)}
      />
    </Page>
  );
}

/** Deletes reminders. The user can delete another one while the first request is still running. */
function useDeleteReminders() {
  // A list instead of a single id, because several deletions can overlap.
  const [idsBeingDeleted, setIdsBeingDeleted] = useState<number[]>([]);
  const { mutateAsync: deleteOnServer } = useDeleteReminderMutation();
  const deleteReminder = async (id: number) => {
    // The updater function matters, because a second deletion can start before the first one ends.
    // With 3 running, adding 5 gives [3, 5]; a list captured in an earlier render could lose an
    // id.
    setIdsBeingDeleted((currentIds) => [...currentIds, id]);
    // The mutation has already shown a toast. The dialog stays open, so the user can try again.
    await deleteOnServer({ id }).catch(() => undefined);
    // Also reached after a failure, because the catch above turns the rejection into undefined.
    // Otherwise the id would stay in the list and the dialog would keep loading.
    setIdsBeingDeleted((currentIds) => currentIds.filter((currentId) => currentId !== id));
  };
  return { idsBeingDeleted, deleteReminder };
}

/**
 * The page is rendered without horizontal padding, so the button brings its own margin. Its inner
 * padding is 0, so that its content starts right at that margin.
 */
const styles = StyleSheet.create({
  addButton: {
    alignSelf: 'flex-end',
    marginVertical: 12,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingHorizontal: 0,
  },
});
