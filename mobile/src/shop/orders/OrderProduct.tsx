/*
 * Renders one line of an order as a basket item, followed by an optional refund notice and an
 * optional rating row. Comparing `refundedCount` with the ordered quantity decides whether the
 * item is dimmed, which notice text appears and whether the product can still be rated. The
 * product ID, taken from the line's variant, decides whether the item can be opened and is also
 * required for the rating row.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { OrderLineFragment } from '@mirvela/shop/src/documents';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';
import { BasketItem } from '../basket/BasketItem';
import { getProductUrl, openProduct } from '../product/openProduct';

type Props = {
  line: OrderLineFragment;
  /** The number of units that the shop couldn't deliver and has refunded. The server calls them "returned". */
  refundedCount: number;
  /**
   * Necessary but not sufficient: a full refund or a missing product ID still hides the rating
   * row.
   */
  isRatingVisible: boolean;
  /** Opens the survey in which the user rates the product. Undefined if the shop offers no survey. */
  onRatePress?: () => void;
};

/** A product of an order, with a notice about refunded units and the user's rating or a button to rate it. */
export function OrderProduct({ line, refundedCount, isRatingVisible, onRatePress }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ORDER_DETAILS' });
  const { tokens } = useTheme();
  const { quantity, variant, userReview } = line;
  // With a quantity of 3, a refund of 2 gives the partial notice and a refund of 3 counts as full.
  // The check for more than 0 keeps a line with quantity 0 and no refund from being dimmed.
  const isFullyRefunded = refundedCount > 0 && refundedCount >= quantity;
  // Undefined if the line has no variant. The item is then shown without a link or press handler,
  // and the rating row is left out.
  const productId = variant?.product.id;
  const errorColor = tokens.SEMANTIC.ERROR.REGULAR;

  // A review that the user has already written takes precedence over the button to rate, and a
  // review without a rating is shown as 0. Without a review, the row appears only if `onRatePress`
  // is given. The whole row is pressable, so the `Button` inside it has no handler of its own.
  return (
    <View>
      <View
        style={isFullyRefunded && styles.refundedProduct}
        testID={isFullyRefunded ? 'returnedProduct' : undefined}
      >
        <BasketItem
          {...line}
          isCheckout={false}
          href={productId && getProductUrl(productId)}
          onPress={productId ? () => openProduct(productId) : undefined}
        />
      </View>
      {refundedCount > 0 && (
        <View style={[styles.row, styles.refundNotice]}>
          <Icon name="Info" size={16} color={errorColor} />
          <Text style={[styles.text, { color: errorColor }]}>
            {isFullyRefunded
              ? t('REFUND_MESSAGES.FULL')
              : t('REFUND_MESSAGES.PARTIAL', { count: refundedCount, total: quantity })}
          </Text>
        </View>
      )}
      {isRatingVisible &&
        !isFullyRefunded &&
        productId &&
        (userReview ? (
          <View style={[styles.row, styles.rating]}>
            <Text style={styles.text}>{t('YOUR_RATING')}</Text>
            <Rating outlinedIcon rating={userReview.rating ?? 0} iconColor={tokens.PRIMARY.REGULAR} />
          </View>
        ) : (
          onRatePress && (
            <Press fadeOnPress role="button" style={[styles.row, styles.rating]} onPress={onRatePress}>
              <Text style={styles.text}>{t('RATE_THIS_PRODUCT')}</Text>
              <Button
                disabledWithoutStyle
                type="text"
                label={t('SUBMIT_RATING')}
                labelStyle={styles.label}
                leftIcon={{ name: 'ChevronLeft', size: 16 }}
                style={styles.button}
              />
            </Press>
          )
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  refundedProduct: { opacity: 0.4 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', marginHorizontal: PAGE.PADDING.HORIZONTAL },
  refundNotice: { gap: 4, paddingBottom: 16 },
  rating: { justifyContent: 'space-between', gap: 8, minHeight: 32, marginBottom: 16 },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 20 },
  label: { fontSize: 12 },
  button: { alignSelf: 'center' },
});
