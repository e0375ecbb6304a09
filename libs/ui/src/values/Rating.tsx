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
  /** One star, or as many as there may be. */
  mode?: 'single' | 'multi';
  maxStars?: number;
  iconSize?: number;
  iconColor?: string;
  /** Puts the stars at the left. */
  flip?: boolean;
  /** Around a single star. */
  bordered?: boolean;
  /** A single star without fill. */
  outlinedIcon?: boolean;
  /** Beside many stars. A single one always has its number. */
  hasNumber?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** 3.96 is 4, and 4.25 is 4.3. */
export const roundRating = (rating: number) => Math.round(rating * 10) / 10;

export function Rating({
  rating,
  mode = 'single',
  maxStars = 5,
  iconSize = 16,
  iconColor,
  flip = false,
  bordered = false,
  outlinedIcon = false,
  hasNumber = true,
  style,
  textStyle,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const isMulti = mode === 'multi';
  const star = { size: iconSize, color: iconColor ?? tokens.CYCLE.PMS.REGULAR };
  const number = roundRating(rating);
  const border = {
    paddingHorizontal: 4,
    borderWidth: HAIRLINE,
    borderColor: tokens.BORDER.LIGHTER,
    borderRadius: 20,
  };
  return (
    <AccessibleGroup
      label={t('RATING', { rating: number, max: maxStars })}
      style={[
        styles.rating,
        { flexDirection: flip ? 'row' : 'row-reverse', backgroundColor: tokens.BACKGROUND.WHITE },
        !isMulti && bordered && border,
        style,
      ]}
    >
      {isMulti ? (
        <View style={styles.stars}>
          {[...Array(maxStars).keys()].map((place) => (
            <Star key={place} {...star} share={Math.min(1, Math.max(0, rating - place))} />
          ))}
        </View>
      ) : (
        <Icon name="Star" {...star} noFill={outlinedIcon} containerStyle={styles.star} />
      )}
      {(!isMulti || hasNumber) && (
        <Text style={[isMulti ? styles.largeNumber : styles.number, textStyle]}>{number}</Text>
      )}
    </AccessibleGroup>
  );
}

/** A star that is filled from the right. */
function Star({ share, size, color }: { share: number; size: number; color: string }) {
  if (share === 1) return <Icon name="Star" size={size} color={color} />;
  return (
    <View>
      <Icon noFill name="Star" size={size} color={color} />
      {share > 0 && (
        <View style={[styles.part, { width: `${share * 100}%` }]}>
          <Icon name="Star" size={size} color={color} containerStyle={styles.whole} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  rating: { alignItems: 'center', height: 20, gap: 2 },
  star: { marginBottom: 2 },
  stars: { flexDirection: 'row-reverse', gap: 2, marginBottom: isWeb ? 2 : -3 },
  part: { position: 'absolute', top: 0, right: 0, bottom: 0, overflow: 'hidden' },
  whole: { position: 'absolute', top: 0, right: 0 },
  number: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
  largeNumber: { paddingHorizontal: 4, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
