import { useReminderDetails } from '@mirvela/data/src/reminders/reminders';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useState } from 'react';
import { ReminderEditor } from './ReminderEditor';

export function ReminderDetails() {
  const { reminderId = '' } = useParams('ReminderDetails');
  const savedReminderId = Number(reminderId) > 0 ? String(reminderId) : undefined;
  // A link can open another reminder while this screen is open. The new `key` then replaces the form.
  return savedReminderId ? (
    <SavedReminderEditor key={savedReminderId} id={savedReminderId} />
  ) : (
    <ReminderEditor key="new" />
  );
}

function SavedReminderEditor({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDER_DETAILS' });
  const reminderQuery = useReminderDetails(true, id);
  const { data, isFetching, isError } = reminderQuery;
  // The cached reminder may be older than the user's last changes, so the form only opens after a successful refetch.
  // Later refetches don't close it, even if they fail.
  const pageState = getPageState(
    { ...reminderQuery, isLoadingError: isError },
    { notFoundMessage: t('GONE') },
  );
  const [isEditorOpen, setEditorOpen] = useState(false);
  if (!isEditorOpen && data && !isFetching && !isError) setEditorOpen(true);

  if (isEditorOpen && data) return <ReminderEditor reminder={data} />;
  return (
    <Page
      {...pageState}
      isLoading={isFetching || !pageState.isError}
      header={<Header title={t('TITLE')} />}
    />
  );
}
