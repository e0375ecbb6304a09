import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { isSoldOut, type Line } from '@mirvela/shop/src/basket/checkout';
import type { OrderLineFragment } from '@mirvela/shop/src/documents';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { NumberSelector } from '@mirvela/ui/src/choice/NumberSelector';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BasketItemVariant } from '../product/BasketItemVariant';
import { getMaxQuantity, getVariantValue, variantTypeOf } from '../product/model';

type OrderedLine = Pick<
  OrderLineFragment,
  'quantity' | 'productName' | 'thumbnail' | 'unitPrice' | 'undiscountedUnitPrice' | 'variant'
>;

type Props = ((Line & { isCheckout: true }) | (OrderedLine & { isCheckout: false })) & {
  /** Its quantity is being changed. */
  loading?: boolean;
  onPress?: () => void;
  onChange?: (step: 1 | -1) => void;
  /** Takes away what is sold out. */
  onRemovePress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** What a line of a basket and one of an order have in common. */
const contentOf = (line: Props) =>
  line.isCheckout
    ? {
        name: line.variant.product.name,
        picture: line.variant.product.thumbnail?.url,
        price: line.variant.pricing?.price?.net.amount,
        fullPrice: line.variant.pricing?.priceUndiscounted?.net.amount,
        isGone: isSoldOut(line),
        most: getMaxQuantity(line.variant, line.quantity),
      }
    : {
        name: line.productName,
        picture: line.thumbnail?.url,
        price: line.unitPrice.net.amount,
        fullPrice: line.undiscountedUnitPrice.net.amount,
        isGone: false,
        most: undefined,
      };

/** A line of the basket, with its quantity to change, or one of an order. */
export function BasketItem(props: Props) {
  const { isCheckout, variant, quantity, loading = false, onPress, onChange, onRemovePress, style } = props;
  const { name, picture, price, fullPrice, isGone, most } = contentOf(props);
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET.BASKET_ITEM' });
  const type = variantTypeOf(variant);
  const mark = getVariantValue(variant);

  return (
    <View role="group" aria-label={name} style={[styles.item, style]}>
      {/* Beneath the rest, so that what is pressed there never opens the product too. */}
      {onPress && (
        <Press role="link" disableHitSlop aria-label={name} style={styles.cover} onPress={onPress} />
      )}
      {isGone && <Text style={styles.gone}>{t('NOT_AVAILABLE')}</Text>}
      <View style={styles.row}>
        <View style={styles.front}>
          <Image alt="" source={picture} backgroundColor="transparent" style={styles.picture} />
          {type !== ProductVariantType.NoVariant && (
            <View style={styles.mark}>
              <BasketItemVariant
                type={type}
                {...(type === ProductVariantType.Color
                  ? { color: mark, name: variant?.name }
                  : { value: mark })}
              />
            </View>
          )}
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <View style={styles.end}>
            {!isGone && <Price alignment="left" value={fullPrice} discountedValue={price} />}
            <View style={styles.control}>
              {isGone ? (
                <Button
                  type="outlined"
                  label={t('REMOVE')}
                  leftIcon={{ name: 'Delete' }}
                  loading={loading}
                  style={styles.remove}
                  onPress={onRemovePress}
                />
              ) : (
                <NumberSelector
                  removable
                  size="large"
                  value={quantity}
                  canChange={isCheckout}
                  max={most}
                  loading={loading}
                  style={styles.stepper}
                  onChange={onChange}
                  onRemove={() => onChange?.(-1)}
                />
              )}
            </View>
          </View>
        </View>
      </View>
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, SEMANTIC }) =>
  StyleSheet.create({
    item: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 16 },
    cover: { ...StyleSheet.absoluteFill, outlineOffset: -2 },
    gone: { color: SEMANTIC.ERROR.REGULAR, fontSize: 12, pointerEvents: 'none' },
    row: { flexDirection: 'row-reverse', gap: 16, pointerEvents: 'box-none' },
    front: { alignSelf: 'flex-start', pointerEvents: 'none' },
    picture: { width: 128, height: 128, borderRadius: 8 },
    // Pictures have any colour.
    mark: {
      position: 'absolute',
      right: 4,
      bottom: 4,
      paddingHorizontal: 6,
      paddingVertical: 2,
      borderRadius: 12,
      backgroundColor: BACKGROUND.CANVAS,
    },
    texts: { flex: 1, justifyContent: 'space-between', gap: 8, pointerEvents: 'box-none' },
    name: { fontSize: 14, lineHeight: 24, pointerEvents: 'none' },
    end: { alignItems: 'flex-start', gap: 8, pointerEvents: 'box-none' },
    control: { minWidth: 110, alignItems: 'flex-start' },
    stepper: { width: 110 },
    remove: { alignSelf: 'flex-start' },
  }),
);
