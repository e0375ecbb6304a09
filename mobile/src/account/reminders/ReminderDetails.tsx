import { useReminderDetails } from '@mirvela/data/src/reminders/reminders';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useState } from 'react';
import { ReminderEditor } from './ReminderEditor';

/** Where she says what she takes and when: for a new reminder, or for the one that the address names. */
export function ReminderDetails() {
  const { reminderId = '' } = useParams('ReminderDetails');
  const id = Number(reminderId) > 0 ? String(reminderId) : undefined;
  // A link may lead to another one while the screen is open.
  return id ? <Stored key={id} id={id} /> : <ReminderEditor key="new" />;
}

function Stored({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDER_DETAILS' });
  const reminder = useReminderDetails(true, id);
  const { data, isFetching, isError } = reminder;
  // What is cached may be older than her last save. Once the form is open it stays, whatever becomes of later readings.
  const state = getPageState({ ...reminder, isLoadingError: isError }, { notFoundMessage: t('GONE') });
  const [isOpen, open] = useState(false);
  if (!isOpen && data && !isFetching && !isError) open(true);

  if (isOpen && data) return <ReminderEditor reminder={data} />;
  return <Page {...state} isLoading={isFetching || !state.isError} header={<Header title={t('TITLE')} />} />;
}
