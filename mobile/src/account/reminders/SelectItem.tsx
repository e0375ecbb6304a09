import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { PillType } from './reminderForm';

type Props = { item: PillType; selected: boolean; onItemSelect: (icon: PillType['icon']) => void };

export function SelectItem({ item: { icon, name }, selected, onItemSelect }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.PILLS' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <Press
      fadeOnPress
      role="radio"
      aria-checked={selected}
      aria-label={t(name)}
      style={styles.item}
      onPress={() => onItemSelect(icon)}
    >
      <View style={[styles.circle, selected && styles.selectedCircle]}>
        <Icon name={icon} size={40} color={selected ? tokens.BACKGROUND.WHITE : tokens.PRIMARY.REGULAR} />
        {selected && (
          <View style={styles.badge}>
            <Icon name="Done" size={10} color={tokens.BACKGROUND.WHITE} />
          </View>
        )}
      </View>
      <Text style={styles.name}>{t(name)}</Text>
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    item: { alignItems: 'center', gap: 8, borderRadius: 8 },
    circle: {
      width: 60,
      height: 60,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 30,
      backgroundColor: BACKGROUND.LIGHT,
    },
    selectedCircle: { backgroundColor: PRIMARY.REGULAR },
    badge: {
      position: 'absolute',
      left: 0,
      bottom: 0,
      width: 18,
      height: 18,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 9,
      borderColor: BACKGROUND.CANVAS,
      backgroundColor: PRIMARY.REGULAR,
    },
    name: { color: TEXT.REGULAR, fontSize: 12, textAlign: 'center' },
  }),
);
