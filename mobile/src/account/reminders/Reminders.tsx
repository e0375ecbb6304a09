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
import { NewReminderRow, ReminderRow } from './ReminderRow';

const EDITOR = PAGES.REMINDER_DETAILS.COMPONENT;

/** The medicines of which she is reminded. */
export function Reminders() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDERS' });
  const { tokens } = useTheme();
  const { featureStates } = useFeatureFlag();
  const isFlagged = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const query = useReminder(!isFlagged(FeatureFlagType.HideReminders));
  const { data: reminders } = query;
  const onTheirWay = usePendingReminders();
  // The list may be faster than the answer.
  const missing = onTheirWay.filter(({ attempts = {} }) => !findCreatedReminder(reminders ?? [], attempts));

  // The question goes with the reminder that it is about.
  const [askedId, ask] = useState<number>();
  const asked = reminders?.find(({ id }) => id === askedId);
  const { deleting, remove } = useDeletions();

  return (
    <Page
      {...getPageState(query)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
      isUnderConstruction={isFlagged(FeatureFlagType.RemindersUnderConstruction)}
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
              onEdit={() => goTo(EDITOR, { reminderId: item.id })}
              onDelete={() => ask(item.id)}
            />
          </>
        )}
        ListFooterComponent={
          <>
            {missing.map((item) => (
              <Fragment key={item.pillName}>
                {reminders?.length ? <Divider /> : null}
                <NewReminderRow reminder={item} />
              </Fragment>
            ))}
            <Button
              type="text"
              label={t('ADD_PILL')}
              rightIcon={{ name: 'Add', size: 18, color: tokens.PRIMARY.REGULAR }}
              style={styles.add}
              // Its form still holds the last one.
              disabled={onTheirWay.length > 0}
              onPress={() => goTo(EDITOR)}
            />
          </>
        }
      />
      <ConfirmModal
        title={t('DELETE_MESSAGE', { reminderName: asked?.pillName ?? '' })}
        visible={asked !== undefined}
        loading={asked !== undefined && deleting.includes(asked.id)}
        onConfirm={() => asked && remove(asked.id)}
        onDismiss={() => ask(undefined)}
      />
    </Page>
  );
}

/** Several may be under way at a time. */
function useDeletions() {
  const [deleting, setDeleting] = useState<number[]>([]);
  const { mutateAsync } = useDeleteReminderMutation();
  const remove = async (id: number) => {
    setDeleting((latest) => [...latest, id]);
    // She has been told of a failure, and the question still stands.
    await mutateAsync({ id }).catch(() => undefined);
    setDeleting((latest) => latest.filter((other) => other !== id));
  };
  return { deleting, remove };
}

const styles = StyleSheet.create({
  add: {
    alignSelf: 'flex-end',
    marginVertical: 12,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingHorizontal: 0,
  },
});
