/*
 * Shows one time of a reminder as a button that opens a dialog with a wheel for the hour and one
 * for the minute. The parent owns the saved time, while the dialog state combines the open flag
 * with the hour and minute on the wheels. Accepting formats these numbers as text and passes them
 * to the parent with the index of the time. The parent's new value then comes back as `item` and
 * is parsed into the dialog state again.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Picker } from '@mirvela/ui/src/wheels/Picker';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

type Props = {
  /** The time of the reminder, as "21:15" or "21:15:00". */
  item: string;
  /** The index of this time in the reminder's list of times. */
  id: number;
  /** Called when the user accepts a new time in the dialog. */
  setModalTime: (time: string, id: number) => void;
};

/**
 * Writes 7 as "07". The wheel labels and the accepted time both use it, so they look the same.
 */
const padToTwoDigits = (number: number) => String(number).padStart(2, '0');
/**
 * Ignores seconds: "21:15:00" is split into 21, 15 and 0, and only the first two are used. The
 * defaults fill in missing parts, so "21" gives the hour 21 and the minute 0.
 */
const parseTime = (time: string) => {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return { hour, minute };
};

/** Selects one time of the day. The wheels change only `pendingTime`. The reminder changes when the user accepts it. */
export function ReminderTime({ item: savedTime, id: timeIndex, setModalTime: onTimeChange }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.REMINDER_IN_DAY' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The dialog is as wide as the window, but not wider than the app's container on large screens.
  const maxModalWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  // The flag and both numbers share one state object, so that a single update can close the dialog
  // and reset the time together.
  const [{ isOpen, ...pendingTime }, setDialogState] = useState(() => ({
    isOpen: false,
    ...parseTime(savedTime),
  }));
  // Merges into the latest state and not into the values of this render, so that several updates
  // in a row don't undo each other.
  const updateDialog = (changes: Partial<typeof pendingTime> & { isOpen?: boolean }) =>
    setDialogState((dialogState) => ({ ...dialogState, ...changes }));
  const [previousTime, setPreviousTime] = useState(savedTime);
  // The initial state is computed only once, but `item` can change later, for example after the
  // user has accepted a time. This copies the new time into the wheels without waiting for an
  // effect.
  if (savedTime !== previousTime) {
    // Has to be updated here, otherwise the condition would stay true and the component would
    // render in an endless loop.
    setPreviousTime(savedTime);
    updateDialog(parseTime(savedTime));
  }
  const close = () => updateDialog({ isOpen: false });
  // Positions start at 0, but the titles at 1: the time at index 0 gets the number 1.
  const title = `${t('REMINDER_TIME')} ${timeIndex + 1}`;
  const dialogTitle = `${title} ${t('DECLARE')}`;

  // A plain function and not a nested component. A component defined here would be a new type on
  // each render, so React would remount the wheel while it is spinning. `maxValue` can itself be
  // selected, hence 23 and 59 below.
  const renderWheel = (unit: keyof typeof pendingTime, maxValue: number, accessibilityLabel: string) => (
    <Picker
      aria-label={accessibilityLabel}
      minValue={0}
      maxValue={maxValue}
      initialValue={pendingTime[unit]}
      selectedItem={{ label: padToTwoDigits(pendingTime[unit]), value: pendingTime[unit] }}
      labelGenerator={padToTwoDigits}
      padding={3}
      backgroundColor={tokens.BACKGROUND.ELEVATED}
      containerStyle={styles.wheel}
      // The wheel may still be spinning while the dialog closes. Ignore its values then, because the user has already
      // accepted or declined the time.
      onChange={({ value }) =>
        setDialogState((dialogState) =>
          dialogState.isOpen ? { ...dialogState, [unit]: value } : dialogState,
        )
      }
    />
  );

  // The button shows the saved time and not the pending one, so spinning a wheel doesn't change
  // it. The first five characters make "21:15" and "21:15:00" look the same.
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      <Press
        fadeOnPress
        role="button"
        aria-expanded={isOpen}
        aria-label={`${title}، ${t('HOUR')}${savedTime.slice(0, 5)}`}
        style={styles.time}
        onPress={() => updateDialog({ isOpen: true })}
      >
        <Text style={styles.timeText}>{`${t('HOUR')}${savedTime.slice(0, 5)}`}</Text>
        <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} size={20} />
      </Press>
      <Modal
        visible={isOpen}
        deviceWidth={maxModalWidth}
        aria-label={dialogTitle}
        onDismiss={close}
        onBackButtonPress={close}
        footer={
          <>
            <Button
              type="text"
              size="large"
              label={t('DECLINE')}
              onPress={() => updateDialog({ isOpen: false, ...parseTime(savedTime) })}
            />
            <Button
              type="text"
              size="large"
              label={t('ACCEPT')}
              onPress={() => {
                // The hour 9 and the minute 5 become "09:05". The result has no seconds, even if
                // the saved time had them. The index tells the parent which entry of its list to
                // replace.
                onTimeChange(
                  `${padToTwoDigits(pendingTime.hour)}:${padToTwoDigits(pendingTime.minute)}`,
                  timeIndex,
                );
                close();
              }}
            />
          </>
        }
      >
        <Text style={styles.dialogTitle}>{dialogTitle}</Text>
        <View style={styles.wheels}>
          {renderWheel('hour', 23, t('SPOKEN.HOUR'))}
          <Text style={styles.colon}>:</Text>
          {renderWheel('minute', 59, t('SPOKEN.MINUTE'))}
        </View>
      </Modal>
    </View>
  );
}

const getStyles = themed(({ DIVIDER }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    time: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
      minWidth: 115,
      minHeight: 40,
      paddingHorizontal: 8,
      borderWidth: 1,
      borderRadius: 7,
      borderColor: DIVIDER,
    },
    timeText: { fontSize: 14 },
    dialogTitle: { padding: 16, textAlign: 'center' },
    // Not `row-reverse` like the other rows: times are written from left to right in Persian, too.
    wheels: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
    wheel: { flex: 1, width: undefined },
    colon: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 20 },
  }),
);
