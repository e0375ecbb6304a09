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
  /** "21:15", seconds may follow. */
  item: string;
  /** Its place among the times of a day, from 0. */
  id: number;
  setModalTime: (time: string, id: number) => void;
};

const twoDigits = (number: number) => String(number).padStart(2, '0');
const partsOf = (time: string) => {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return { hour, minute };
};

/** One time of the day. What the wheels show counts only when she accepts it. */
export function ReminderTime({ item, id, setModalTime }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.REMINDER_IN_DAY' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const deviceWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  const [{ isOpen, ...pending }, setDialog] = useState(() => ({ isOpen: false, ...partsOf(item) }));
  const change = (part: Partial<typeof pending> & { isOpen?: boolean }) =>
    setDialog((latest) => ({ ...latest, ...part }));
  const [pendingFor, pendFor] = useState(item);
  if (item !== pendingFor) {
    pendFor(item);
    change(partsOf(item));
  }
  const close = () => change({ isOpen: false });
  const name = `${t('REMINDER_TIME')} ${id + 1}`;
  const question = `${name} ${t('DECLARE')}`;

  const wheel = (part: keyof typeof pending, maxValue: number, spoken: string) => (
    <Picker
      aria-label={spoken}
      minValue={0}
      maxValue={maxValue}
      initialValue={pending[part]}
      selectedItem={{ label: twoDigits(pending[part]), value: pending[part] }}
      labelGenerator={twoDigits}
      padding={3}
      backgroundColor={tokens.BACKGROUND.ELEVATED}
      containerStyle={styles.wheel}
      // It may still turn while its dialog goes: then it says nothing more.
      onChange={({ value }) => setDialog((latest) => (latest.isOpen ? { ...latest, [part]: value } : latest))}
    />
  );

  return (
    <View style={styles.row}>
      <Text style={styles.name}>{name}</Text>
      <Press
        fadeOnPress
        role="button"
        aria-expanded={isOpen}
        aria-label={`${name}، ${t('HOUR')}${item.slice(0, 5)}`}
        style={styles.time}
        onPress={() => change({ isOpen: true })}
      >
        <Text style={styles.clock}>{`${t('HOUR')}${item.slice(0, 5)}`}</Text>
        <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} size={20} />
      </Press>
      <Modal
        visible={isOpen}
        deviceWidth={deviceWidth}
        aria-label={question}
        onDismiss={close}
        onBackButtonPress={close}
        footer={
          <>
            <Button
              type="text"
              size="large"
              label={t('DECLINE')}
              onPress={() => change({ isOpen: false, ...partsOf(item) })}
            />
            <Button
              type="text"
              size="large"
              label={t('ACCEPT')}
              onPress={() => {
                setModalTime(`${twoDigits(pending.hour)}:${twoDigits(pending.minute)}`, id);
                close();
              }}
            />
          </>
        }
      >
        <Text style={styles.question}>{question}</Text>
        <View style={styles.wheels}>
          {wheel('hour', 23, t('SPOKEN.HOUR'))}
          <Text style={styles.colon}>:</Text>
          {wheel('minute', 59, t('SPOKEN.MINUTE'))}
        </View>
      </Modal>
    </View>
  );
}

const stylesOf = themed(({ DIVIDER }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    name: { flexShrink: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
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
    clock: { fontSize: 14 },
    question: { padding: 16, textAlign: 'center' },
    // Hours stand at the left, as in the time itself.
    wheels: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
    wheel: { flex: 1, width: undefined },
    colon: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 20 },
  }),
);
