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
import { openProduct } from '../product/openProduct';

type Props = {
  line: OrderLineFragment;
  /** How many of them were not sent after all. */
  returnedCount: number;
  canRate: boolean;
  /** Absent without a survey to ask her. */
  onRate?: () => void;
};

/** A product of an order: what became of it, and what she thinks of it. */
export function OrderProduct({ line, returnedCount, canRate, onRate }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ORDER_DETAILS' });
  const { tokens } = useTheme();
  const { quantity, variant, userReview } = line;
  const isGone = returnedCount > 0 && returnedCount >= quantity;
  const product = variant?.product.id;
  const error = tokens.SEMANTIC.ERROR.REGULAR;

  return (
    <View>
      <View style={isGone && styles.pale} testID={isGone ? 'returnedProduct' : undefined}>
        <BasketItem {...line} isCheckout={false} onPress={product ? () => openProduct(product) : undefined} />
      </View>
      {returnedCount > 0 && (
        <View style={[styles.row, styles.returned]}>
          <Icon name="Info" size={16} color={error} />
          <Text style={[styles.text, { color: error }]}>
            {isGone
              ? t('REFUND_MESSAGES.FULL')
              : t('REFUND_MESSAGES.PARTIAL', { count: returnedCount, total: quantity })}
          </Text>
        </View>
      )}
      {canRate &&
        !isGone &&
        product &&
        (userReview ? (
          <View style={[styles.row, styles.rating]}>
            <Text style={styles.text}>{t('YOUR_RATING')}</Text>
            <Rating outlinedIcon rating={userReview.rating ?? 0} iconColor={tokens.PRIMARY.REGULAR} />
          </View>
        ) : (
          onRate && (
            <Press fadeOnPress role="button" style={[styles.row, styles.rating]} onPress={onRate}>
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
  pale: { opacity: 0.4 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', marginHorizontal: PAGE.PADDING.HORIZONTAL },
  returned: { gap: 4, paddingBottom: 16 },
  rating: { justifyContent: 'space-between', gap: 8, minHeight: 32, marginBottom: 16 },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 20 },
  label: { fontSize: 12 },
  button: { alignSelf: 'center' },
});
