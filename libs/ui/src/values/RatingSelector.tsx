/*
 * Shows five stars as a radio group and reports the number of the pressed star. It keeps no state
 * of its own: the stars change only when the caller passes the new value back as `rating`.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { Icon } from '../icons/Icon';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

const STARS = [1, 2, 3, 4, 5];

type Props = {
  /**
   * With 3, the first three stars are coloured and the third radio is checked. With 0, no star is
   * coloured and no radio is checked. A fraction colours the star it has begun: 2.5 colours three
   * stars, but checks no radio, as none is equal to it.
   */
  rating: number;
  /**
   * Gets a whole number from 1 to 5. Pressing the current star again reports the same number, so a
   * rating can't be cleared here.
   */
  setRating: (rating: number) => void;
  iconSize?: number;
  iconColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Lets the user rate with one to five stars. Unlike in `Rating`, the first star is at the left. */
export function RatingSelector({ rating, setRating, iconSize = 40, iconColor, style, textStyle }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  return (
    <View role="radiogroup" aria-label={t('RATE')} style={[styles.row, style]}>
      {STARS.map((star) => (
        <Press
          key={star}
          role="radio"
          aria-checked={star === rating}
          style={styles.column}
          onPress={() => setRating(star)}
        >
          <Icon
            name="Star"
            size={iconSize}
            color={star - 1 >= rating ? tokens.TEXT.LIGHTEST : (iconColor ?? tokens.PRIMARY.REGULAR)}
          />
          <Text style={[styles.number, { color: tokens.TEXT.REGULAR }, textStyle]}>{star}</Text>
        </Press>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  column: { alignItems: 'center', gap: 4, borderRadius: 8 },
  number: { fontSize: 12 },
});
