/*
 * Draws one product row from either of two data shapes. `toCommonLineFields` first reduces a
 * basket line or an order line to the same names, prices and limits, and the JSX then works with
 * those and rarely needs to know the source. A sold-out line swaps its price and number selector
 * for a remove button. Since the product link fills the whole row behind the content, the styles
 * decide which parts let a tap through to it. The component holds no quantity itself: it reports
 * steps to the parent and shows the `quantity` it gets back.
 */
import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type Line as BasketLine, isSoldOut } from '@mirvela/shop/src/basket/basket';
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
import { getColorOrSize, getMaxSelectableQuantity, getVariantType } from '../product/model';

/**
 * An order line carries its own product name, thumbnail and prices, so these are read from the
 * line and not from `variant`. `quantity` and `variant` exist in both shapes, which is why
 * `BasketItem` takes them directly from its props.
 */
type OrderLine = Pick<
  OrderLineFragment,
  'quantity' | 'productName' | 'thumbnail' | 'unitPrice' | 'undiscountedUnitPrice' | 'variant'
>;

/** `isCheckout` is true for a line of the basket, and false for a line of an order. */
type Props = ((BasketLine & { isCheckout: true }) | (OrderLine & { isCheckout: false })) & {
  /** True while the quantity is being changed. */
  loading?: boolean;
  /** The URL of what `onPress` opens. */
  href?: string;
  /**
   * Without this handler no link is rendered, and `href` has no effect either.
   */
  onPress?: () => void;
  /** Called when the user adds or removes one unit. */
  onChange?: (step: 1 | -1) => void;
  /** Called when the user removes a product that is sold out. */
  onRemovePress?: () => void;
  /**
   * Applied after the row's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
};

/** Basket lines and order lines have different fields. Returns the same fields for both. */
const toCommonLineFields = (line: Props) =>
  line.isCheckout
    ? {
        name: line.variant.product.name,
        pictureUrl: line.variant.product.thumbnail?.url,
        discountedPrice: line.variant.pricing?.price?.net.amount,
        fullPrice: line.variant.pricing?.priceUndiscounted?.net.amount,
        isUnavailable: isSoldOut(line),
        maxQuantity: getMaxSelectableQuantity(line.variant, line.quantity),
      }
    : {
        name: line.productName,
        pictureUrl: line.thumbnail?.url,
        discountedPrice: line.unitPrice.net.amount,
        fullPrice: line.undiscountedUnitPrice.net.amount,
        isUnavailable: false,
        maxQuantity: undefined,
      };

/** A product in the basket or in an order. Only in the basket can the user change its quantity. */
export function BasketItem(props: Props) {
  // `onChange` carries a step and not a new quantity. The selector's `onRemove` also sends -1, so
  // removing the last unit takes the same path as any other decrease: from 1, the step -1 leads to
  // 0. `onRemovePress` is used only by the button of a sold-out line.
  const {
    isCheckout: isBasketLine,
    variant,
    quantity,
    loading: isChangingQuantity = false,
    href,
    onPress,
    onChange: onQuantityStep,
    onRemovePress,
    style,
  } = props;
  // For an order line, `isUnavailable` is fixed to false, so it keeps its price and selector, and
  // `canChange` is false. The remove button can therefore appear only in the basket. `Price` gets
  // the undiscounted amount as `value` and the current one as `discountedValue`: a product reduced
  // from 100 to 80 passes 100 and 80.
  const { name, pictureUrl, discountedPrice, fullPrice, isUnavailable, maxQuantity } =
    toCommonLineFields(props);
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET.BASKET_ITEM' });
  // Selects the badge on the picture. `NoVariant` shows none, `Color` passes the value as `color`
  // together with the variant's name, and any other type passes it as plain `value`.
  const variantType = getVariantType(variant);
  const variantValue = getColorOrSize(variant);

  return (
    <View role="group" aria-label={name} style={[styles.item, style]}>
      {/* This link lies behind the buttons. Otherwise a tap on a button would also open the product. */}
      {onPress && (
        <Press
          role="link"
          disableHitSlop
          aria-label={name}
          style={styles.productLink}
          href={href}
          onPress={onPress}
        />
      )}
      {isUnavailable && <Text style={styles.unavailable}>{t('NOT_AVAILABLE')}</Text>}
      <View style={styles.row}>
        <View style={styles.pictureBox}>
          <Image alt="" source={pictureUrl} backgroundColor="transparent" style={styles.picture} />
          {variantType !== ProductVariantType.NoVariant && (
            <View style={styles.variantBadge}>
              <BasketItemVariant
                type={variantType}
                {...(variantType === ProductVariantType.Color
                  ? { color: variantValue, name: variant?.name }
                  : { value: variantValue })}
              />
            </View>
          )}
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <View style={styles.priceAndQuantity}>
            {!isUnavailable && <Price alignment="left" value={fullPrice} discountedValue={discountedPrice} />}
            <View style={styles.quantity}>
              {isUnavailable ? (
                <Button
                  type="outlined"
                  label={t('REMOVE')}
                  leftIcon={{ name: 'Delete' }}
                  loading={isChangingQuantity}
                  style={styles.removeButton}
                  onPress={onRemovePress}
                />
              ) : (
                <NumberSelector
                  removable
                  size="large"
                  value={quantity}
                  canChange={isBasketLine}
                  max={maxQuantity}
                  loading={isChangingQuantity}
                  style={styles.quantitySelector}
                  onChange={onQuantityStep}
                  onRemove={() => onQuantityStep?.(-1)}
                />
              )}
            </View>
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * `pointerEvents` makes the link behind the content work. The picture and the texts use `none`, so
 * a tap on them falls through to the link. The containers around the controls use `box-none`:
 * their empty space lets taps through, but the buttons inside still react. With the default value
 * on `row` or `texts`, that container would catch the tap and the product wouldn't open. The box
 * of the controls is at least 110 wide, the same as the selector, and can grow for a longer remove
 * label.
 */
const getStyles = themed(({ BACKGROUND, SEMANTIC }) =>
  StyleSheet.create({
    item: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 16 },
    productLink: { ...StyleSheet.absoluteFill, outlineOffset: -2 },
    unavailable: { color: SEMANTIC.ERROR.REGULAR, fontSize: 12, pointerEvents: 'none' },
    row: { flexDirection: 'row-reverse', gap: 16, pointerEvents: 'box-none' },
    pictureBox: { alignSelf: 'flex-start', pointerEvents: 'none' },
    picture: { width: 128, height: 128, borderRadius: 8 },
    // The background keeps the text readable on pictures of any colour.
    variantBadge: {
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
    priceAndQuantity: { alignItems: 'flex-start', gap: 8, pointerEvents: 'box-none' },
    quantity: { minWidth: 110, alignItems: 'flex-start' },
    quantitySelector: { width: 110 },
    removeButton: { alignSelf: 'flex-start' },
  }),
);
