/*
 * Shows a price, a price range or the word for "free", with an optional row for the discount above
 * it. `getPriceDetails` decides what is free, what is to be paid and whether a discount is worth
 * showing, and this component only formats the result. The same values are used twice: once for
 * the visible texts and once for a single spoken label, which `AccessibleGroup` gives to screen
 * readers.
 */
import { formatNumber } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { AccessibleGroup } from './AccessibleGroup';
import { getPriceDetails, type PriceAmounts } from './getPriceDetails';

type PriceTextPart = 'text' | 'originalValue' | 'discountPercent' | 'value' | 'free';

type Props = PriceAmounts & {
  /** Shows `priceRange` instead of a single amount. */
  hasPriceRange?: boolean;
  priceRange?: { start: number; stop: number };
  hideCurrency?: boolean;
  currencySize?: number;
  currencyColor?: string;
  alignment?: 'left' | 'right';
  /** The `text` style applies to all parts. The other styles override it for one part. */
  customTextStyle?: Partial<Record<PriceTextPart, StyleProp<TextStyle>>>;
  style?: StyleProp<ViewStyle>;
};

/**
 * Used if `hasPriceRange` is set without a range, which then shows "0 - 0".
 */
const DEFAULT_PRICE_RANGE = { start: 0, stop: 0 };

/** With a discount, the original price and the percentage are shown above the price to pay. */
export function Price({
  hasPriceRange = false,
  priceRange = DEFAULT_PRICE_RANGE,
  hideCurrency = false,
  currencySize = 16,
  currencyColor,
  alignment = 'right',
  customTextStyle = {},
  style,
  ...amounts
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.UI);
  // The amounts count in range mode too: a free price replaces the range, and a discount still
  // gets its row above it.
  const { isFree, payablePrice, discount } = getPriceDetails(amounts);
  // A missing price is formatted as an empty text, so neither a number nor a spoken price appears
  // for it.
  const amount = hasPriceRange
    ? `${formatNumber(priceRange.start)} - ${formatNumber(priceRange.stop)}`
    : formatNumber(payablePrice);
  // Stays undefined without a discount, which also drops the first spoken part below.
  const originalPrice = discount && formatNumber(discount.originalPrice);
  // For `value` 80 and `discountPercent` 20, the parts are the old price of 100 with 20 percent,
  // then the price of 80. Parts that don't apply are undefined or empty and are filtered out
  // before joining, so that no separator is left without a text beside it.
  const spokenParts = [
    originalPrice && t('SPOKEN.PRICE_BEFORE', { amount: originalPrice, percent: discount.percent }),
    isFree ? t('PRICE.FREE') : amount && t('SPOKEN.PRICE', { amount }),
  ];
  // The order matters, because later styles win: first the themed style of the part, then the
  // caller's `text` style, then the caller's style for this part. A `fontSize` in `text` therefore
  // replaces the 10 of `discountPercent` as well as the 16 of `value`.
  const getTextStyle = (part: PriceTextPart) => [styles[part], customTextStyle.text, customTextStyle[part]];

  return (
    <AccessibleGroup
      label={spokenParts.filter(Boolean).join('، ')}
      style={[styles.price, alignment === 'left' && styles.alignedLeft, style]}
    >
      {discount && (
        <View style={styles.row}>
          <Text style={getTextStyle('originalValue')}>{originalPrice}</Text>
          <Text style={getTextStyle('discountPercent')}>{`٪${discount.percent}`}</Text>
        </View>
      )}
      <View style={styles.row}>
        {isFree ? (
          <Text style={getTextStyle('free')}>{t('PRICE.FREE')}</Text>
        ) : (
          <>
            <Text style={getTextStyle('value')}>{amount}</Text>
            {!hideCurrency && (
              <Icon name="Toman" size={currencySize} color={currencyColor ?? tokens.TEXT.DARK} />
            )}
          </>
        )}
      </View>
    </AccessibleGroup>
  );
}

/**
 * The empty `text` entry is there because `getTextStyle` looks up the styles with any
 * `PriceTextPart`, and `text` is one of them.
 */
const getStyles = themed((tokens) =>
  StyleSheet.create({
    price: { alignItems: 'flex-end', gap: 4 },
    alignedLeft: { alignItems: 'flex-start' },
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
      // B3 makes the background 70 % opaque. On the full colour, the small red digits would have too little contrast.
      backgroundColor: `${tokens.CYCLE.PERIOD.LIGHT}B3`,
      fontSize: 10,
      lineHeight: 14,
    },
    value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 24 },
    free: { fontSize: 14, lineHeight: 20 },
  }),
);
