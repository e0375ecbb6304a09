/*
 * Renders a line of the reminder list in two variants: a saved reminder with actions for editing
 * and deleting, and a new one with a spinner while it is being sent. Both share their styles, so
 * the name and the times look the same in either state. The times come from different fields,
 * `addedTimes` for a saved reminder and `times` for a request body.
 */
import type { PillReminder, PillReminderBody } from '@mirvela/data/src/reminders/types';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { reminder: PillReminder; onEdit: () => void; onDelete: () => void };

/**
 * Cuts off whatever follows the seconds, because the format covers only hours, minutes and
 * seconds: "21:15:00.000" is parsed as "21:15:00". Using UTC keeps the time zone of the device
 * from shifting the hour.
 */
const formatTime = (time: string) =>
  Date.utc(time.slice(0, 8), DateFormat.HourMinuteSecond).toFormat(DateFormat.HourMinutes);

/**
 * Without `addedTimes`, the line below the name stays empty. The spoken labels contain the pill
 * name, so that the same icons in different rows can be told apart.
 */
export function ReminderRow({ reminder: { pillName, addedTimes = [] }, onEdit, onDelete }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDERS.SPOKEN' });
  const styles = getStyles(useTheme().tokens);
  return (
    <View style={styles.row}>
      <Press fadeOnPress role="button" style={styles.medicine} onPress={onEdit}>
        <Text style={styles.name}>{pillName}</Text>
        <Text style={styles.times}>{addedTimes.map(formatTime).join('/')}</Text>
      </Press>
      <Icon name="Delete" aria-label={t('DELETE', { reminderName: pillName })} onPress={onDelete} />
      <Icon name="Edit" aria-label={t('EDIT', { reminderName: pillName })} onPress={onEdit} />
    </View>
  );
}

/** Shows a new reminder while it is being saved. It has no buttons, because it doesn't have an id yet. */
export function PendingReminderRow({ reminder: { pillName, times } }: { reminder: PillReminderBody }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.REMINDERS' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The first five characters are the hour and minute, so "08:30:00" is shown as "08:30" without
  // parsing.
  return (
    <View style={styles.row}>
      <View style={styles.medicine}>
        <Text style={styles.name}>{pillName}</Text>
        <Text style={styles.times}>{times.map((time) => time.slice(0, 5)).join('/')}</Text>
      </View>
      <Text style={styles.times}>{t('SAVING')}</Text>
      <Spinner hasNoMargin size={24} color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 20,
      minHeight: 72,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    },
    medicine: { flex: 1, gap: 4, paddingVertical: 12, borderRadius: 4 },
    name: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    times: { color: TEXT.REGULAR, fontSize: 12 },
  }),
);
