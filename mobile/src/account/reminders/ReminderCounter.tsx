import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { getFieldLabelStyle } from './getFieldLabelStyle';
import { MAX_INTAKES } from './reminderForm';

type Props = { label: string; count: number; onChange: (count: number) => void };

/** How many times a day she takes it. */
export function ReminderCounter({ label, count, onChange }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.REMINDER_COUNTER' });
  const { t: spoken } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);

  const step = (icon: string, name: string, to: number, disabled: boolean) => (
    <Button
      size="large"
      aria-label={name}
      disabled={disabled}
      label={<Icon name={icon} size={18} color={disabled ? tokens.TEXT.REGULAR : tokens.BACKGROUND.WHITE} />}
      style={styles.step}
      onPress={() => onChange(to)}
    />
  );

  return (
    <View role="group" aria-label={label}>
      <Text style={getFieldLabelStyle(tokens)}>{label}</Text>
      <View style={styles.row}>
        {step('Add', spoken('ADD_ONE'), count + 1, count >= MAX_INTAKES)}
        <View style={styles.box}>
          <Text aria-live="polite">{`${count}${t('NUMBER')}`}</Text>
        </View>
        {step('Minus', spoken('REMOVE_ONE'), count - 1, count <= 1)}
      </View>
    </View>
  );
}

const stylesOf = themed(({ DIVIDER }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    step: { width: 69, height: 40, borderRadius: 7 },
    box: {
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
