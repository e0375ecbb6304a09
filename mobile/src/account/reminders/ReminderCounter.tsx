/*
 * Shows a number between an add and a remove button and reports each new number through
 * `onChange`. The number lives in local state, so a press is visible at once, but a different
 * `initialValue` from the parent replaces it. In the reminder form, a press therefore goes out
 * through `onChange`, changes the length of the time list and comes back as the next
 * `initialValue`.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFieldLabelStyle } from './getFieldLabelStyle';
import { MAX_DAILY_INTAKES } from './reminderForm';

type Props = { label?: string; initialValue?: number; onChange: (count: number) => void };

export function ReminderCounter({ label = '', initialValue = 1, onChange }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.REMINDER_COUNTER' });
  const { t: translateAccessibilityText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const [{ count, lastInitialValue }, setState] = useState({
    count: initialValue,
    lastInitialValue: initialValue,
  });
  // Without the stored copy of the prop, this update during rendering would repeat endlessly after
  // a press. Example: a press turns 2 into 3 while `lastInitialValue` is still 2. When the parent
  // then passes 3, both become 3 and the condition is false again.
  if (initialValue !== lastInitialValue) setState({ count: initialValue, lastInitialValue: initialValue });
  const changeCount = (newCount: number) => {
    // Keeps `lastInitialValue`, so a parent that never updates `initialValue` doesn't undo the
    // press on the next render.
    setState({ count: newCount, lastInitialValue });
    onChange(newCount);
  };

  // `changeCount` doesn't check limits. Disabling the buttons is what keeps the count between 1
  // and `MAX_DAILY_INTAKES`.
  const renderStepButton = (
    icon: string,
    accessibilityLabel: string,
    newCount: number,
    disabled: boolean,
  ) => (
    <Button
      size="large"
      aria-label={accessibilityLabel}
      disabled={disabled}
      label={<Icon name={icon} size={18} color={disabled ? tokens.TEXT.REGULAR : tokens.BACKGROUND.WHITE} />}
      style={styles.stepButton}
      onPress={() => changeCount(newCount)}
    />
  );

  return (
    <View role="group" aria-label={label}>
      {label !== '' && <Text style={getFieldLabelStyle(tokens)}>{label}</Text>}
      <View style={styles.row}>
        {renderStepButton(
          'Add',
          translateAccessibilityText('ADD_ONE'),
          count + 1,
          count >= MAX_DAILY_INTAKES,
        )}
        <View style={styles.countBox}>
          <Text aria-live="polite">{`${count}${t('NUMBER')}`}</Text>
        </View>
        {renderStepButton('Minus', translateAccessibilityText('REMOVE_ONE'), count - 1, count <= 1)}
      </View>
    </View>
  );
}

const getStyles = themed(({ DIVIDER }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    stepButton: { width: 69, height: 40, borderRadius: 7 },
    countBox: {
      flex: 1,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 7,
      borderColor: DIVIDER,
    },
  }),
);
