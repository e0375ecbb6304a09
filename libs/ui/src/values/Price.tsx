import { formatNumber } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { AccessibleGroup } from './AccessibleGroup';
import { type Amounts, priceOf } from './priceOf';

type TextPart = 'text' | 'originalValue' | 'discountPercent' | 'value' | 'free';

type Props = Amounts & {
  /** Shows `priceRange` in place of an amount. */
  hasPriceRange?: boolean;
  priceRange?: { start: number; stop: number };
  hideCurrency?: boolean;
  currencySize?: number;
  currencyColor?: string;
  alignment?: 'left' | 'right';
  /** `text` holds for all of them. */
  customTextStyle?: Partial<Record<TextPart, StyleProp<TextStyle>>>;
  style?: StyleProp<ViewStyle>;
};

const NO_RANGE = { start: 0, stop: 0 };

/** What something costs, under the price before its discount. */
export function Price({
  hasPriceRange = false,
  priceRange = NO_RANGE,
  hideCurrency = false,
  currencySize = 16,
  currencyColor,
  alignment = 'right',
  customTextStyle = {},
  style,
  ...amounts
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.UI);
  const { isFree, due, discount } = priceOf(amounts);
  const amount = hasPriceRange
    ? `${formatNumber(priceRange.start)} - ${formatNumber(priceRange.stop)}`
    : formatNumber(due);
  const before = discount && formatNumber(discount.before);
  const spoken = [
    before && t('SPOKEN.PRICE_BEFORE', { amount: before, percent: discount.percent }),
    isFree ? t('PRICE.FREE') : amount && t('SPOKEN.PRICE', { amount }),
  ];
  const own = (part: TextPart) => [styles[part], customTextStyle.text, customTextStyle[part]];

  return (
    <AccessibleGroup
      label={spoken.filter(Boolean).join('، ')}
      style={[styles.price, alignment === 'left' && styles.left, style]}
    >
      {discount && (
        <View style={styles.row}>
          <Text style={own('originalValue')}>{before}</Text>
          <Text style={own('discountPercent')}>{`٪${discount.percent}`}</Text>
        </View>
      )}
      <View style={styles.row}>
        {isFree ? (
          <Text style={own('free')}>{t('PRICE.FREE')}</Text>
        ) : (
          <>
            <Text style={own('value')}>{amount}</Text>
            {!hideCurrency && (
              <Icon name="Toman" size={currencySize} color={currencyColor ?? tokens.TEXT.DARK} />
            )}
          </>
        )}
      </View>
    </AccessibleGroup>
  );
}

const stylesOf = themed((tokens) =>
  StyleSheet.create({
    price: { alignItems: 'flex-end', gap: 4 },
    left: { alignItems: 'flex-start' },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
    text: {},
    originalValue: {
      color: tokens.TEXT.REGULAR,
      fontSize: 14,
      lineHeight: 24,
      textDecorationLine: 'line-through',
    },
    discountPercent: {
      minHeight: 16,
      paddingVertical: 1,
      paddingHorizontal: 4,
      borderRadius: 16,
      overflow: 'hidden',
      color: tokens.SEMANTIC.ERROR.REGULAR,
      // A little of the ground shows through, or the small red digits are too hard to read.
      backgroundColor: `${tokens.CYCLE.PERIOD.LIGHT}B3`,
      fontSize: 10,
      lineHeight: 14,
    },
    value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 24 },
    free: { fontSize: 14, lineHeight: 20 },
  }),
);
