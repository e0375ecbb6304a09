import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { HAIRLINE } from '../basics/hairline';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { AccessibleGroup } from './AccessibleGroup';

type Props = {
  rating: number;
  /** `single` shows one star with the number, `multi` shows `maxStars` stars that are filled up to the rating. */
  mode?: 'single' | 'multi';
  maxStars?: number;
  iconSize?: number;
  iconColor?: string;
  /** Puts the stars to the left of the number. By default, they are to the right. */
  flip?: boolean;
  /** Adds a border. It has no effect in `multi` mode. */
  bordered?: boolean;
  /** Shows only the outline of the star. It has no effect in `multi` mode. */
  outlinedIcon?: boolean;
  /** Pass `false` to hide the number in `multi` mode. `single` mode always shows it. */
  hasNumber?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Rounds to one decimal: 3.96 becomes 4, and 4.25 becomes 4.3. */
export const roundRating = (rating: number) => Math.round(rating * 10) / 10;

export function Rating({
  rating,
  mode = 'single',
  maxStars = 5,
  iconSize = 16,
  iconColor,
  flip: hasStarsOnLeft = false,
  bordered = false,
  outlinedIcon = false,
  hasNumber = true,
  style,
  textStyle,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const showsAllStars = mode === 'multi';
  const starProps = { size: iconSize, color: iconColor ?? tokens.CYCLE.PMS.REGULAR };
  const roundedRating = roundRating(rating);
  const borderStyle = {
    paddingHorizontal: 4,
    borderWidth: HAIRLINE,
    borderColor: tokens.BORDER.LIGHTER,
    borderRadius: 20,
  };
  return (
    <AccessibleGroup
      label={t('RATING', { rating: roundedRating, max: maxStars })}
      style={[
        styles.rating,
        { flexDirection: hasStarsOnLeft ? 'row' : 'row-reverse', backgroundColor: tokens.BACKGROUND.WHITE },
        !showsAllStars && bordered && borderStyle,
        style,
      ]}
    >
      {showsAllStars ? (
        <View style={styles.stars}>
          {[...Array(maxStars).keys()].map((starIndex) => (
            <Star
              key={starIndex}
              {...starProps}
              filledFraction={Math.min(1, Math.max(0, rating - starIndex))}
            />
          ))}
        </View>
      ) : (
        <Icon name="Star" {...starProps} noFill={outlinedIcon} containerStyle={styles.singleStar} />
      )}
      {(!showsAllStars || hasNumber) && (
        <Text style={[showsAllStars ? styles.largeNumber : styles.smallNumber, textStyle]}>
          {roundedRating}
        </Text>
      )}
    </AccessibleGroup>
  );
}

/** Fills a part of the star, starting at the right, because Persian is read from right to left. */
function Star({ filledFraction, size, color }: { filledFraction: number; size: number; color: string }) {
  if (filledFraction === 1) return <Icon name="Star" size={size} color={color} />;
  return (
    <View>
      <Icon noFill name="Star" size={size} color={color} />
      {filledFraction > 0 && (
        <View style={[styles.filledPart, { width: `${filledFraction * 100}%` }]}>
          <Icon name="Star" size={size} color={color} containerStyle={styles.fullStar} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rating: { alignItems: 'center', height: 20, gap: 2 },
  singleStar: { marginBottom: 2 },
  stars: { flexDirection: 'row-reverse', gap: 2, marginBottom: isWeb ? 2 : -3 },
  filledPart: { position: 'absolute', top: 0, right: 0, bottom: 0, overflow: 'hidden' },
  fullStar: { position: 'absolute', top: 0, right: 0 },
  smallNumber: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
  largeNumber: { paddingHorizontal: 4, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
