/*
 * Draws one medicine picture with its name below, as a radio button. The component keeps no state:
 * the parent passes `selected`, and a press only reports the index back through `onItemSelect`.
 */
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { PillType } from './reminderForm';

type Props = {
  item: PillType;
  /** The position in the list of pictures, for `onItemSelect`. */
  index?: number;
  /**
   * Drives the colours, the badge and `aria-checked` together, so a screen reader announces the
   * same state that is visible.
   */
  selected: boolean;
  onItemSelect: (index: number) => void;
};

/**
 * Without an `index`, a press reports 0, the same as the first picture, so a list of several
 * pictures has to pass it.
 */
export function SelectItem({ item: { icon, name }, index = 0, selected, onItemSelect }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <Press
      fadeOnPress
      role="radio"
      aria-checked={selected}
      aria-label={name}
      style={styles.item}
      onPress={() => onItemSelect(index)}
    >
      <View style={[styles.circle, selected && styles.selectedCircle]}>
        <Icon name={icon} size={40} color={selected ? tokens.BACKGROUND.WHITE : tokens.PRIMARY.REGULAR} />
        {selected && (
          <View style={styles.badge}>
            <Icon name="Done" size={10} color={tokens.BACKGROUND.WHITE} />
          </View>
        )}
      </View>
      <Text style={styles.name}>{name}</Text>
    </Press>
  );
}

/**
 * The circle and the badge are round because their radius is half their side: 30 of 60 and 9 of
 * 18. The badge has the same colour as the selected circle, so only its border sets it apart.
 */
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
