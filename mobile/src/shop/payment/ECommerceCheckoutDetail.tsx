import { useReducedMotion } from '@mirvela/core';
import type { CheckoutShipping } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { Basket, Line } from '@mirvela/shop/src/basket/basket';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Collapsible } from '@mirvela/ui/src/choice/Collapsible';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { ShipmentSection } from '../delivery/ShipmentSection';
import { ProductSeller } from '../product/ProductSeller';
import { formatSlot } from '../steps/formatSlot';

type Props = { checkout: Basket; checkoutShipmentData: CheckoutShipping; style?: StyleProp<ViewStyle> };

const KEY_PREFIX = 'COMPONENTS.E_COMMERCE.CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL';
const ARROW_ROTATION_DURATION_MS = 200;

/** A section with the address, the delivery and the products of the basket. It's collapsed at first. */
export function ECommerceCheckoutDetail({ checkout, checkoutShipmentData, style }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: KEY_PREFIX });
  const [isOpen, setOpen] = useState(false);
  const transitionDuration = useReducedMotion() ? 0 : ARROW_ROTATION_DURATION_MS;
  const transform = [{ rotate: isOpen ? '180deg' : '0deg' }];
  return (
    <View style={style}>
      <Press
        fadeOnPress
        role="button"
        aria-expanded={isOpen}
        style={styles.header}
        onPress={() => setOpen(!isOpen)}
      >
        <Text style={styles.title}>{t('ORDER_DETAIL')}</Text>
        <Animated.View style={{ transform, transitionProperty: 'transform', transitionDuration }}>
          <Icon name="ExpandMore" />
        </Animated.View>
      </Press>
      <Collapsible isOpen={isOpen}>
        {() => (
          <View style={styles.sections}>
            <Address {...checkoutShipmentData} />
            <Delivery {...checkoutShipmentData} product={checkout.lines[0]?.variant.product} />
            <ShipmentSection icon="Product" title={t('PRODUCTS')}>
              <View style={styles.products}>
                {checkout.lines.map((line) => (
                  <Product key={line.id} {...line} />
                ))}
              </View>
            </ShipmentSection>
          </View>
        )}
      </Collapsible>
    </View>
  );
}

function Address({ address }: CheckoutShipping) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: KEY_PREFIX });
  if (!address) return null;
  const { fullAddress, postalCode, firstName, lastName, phone } = address;
  return (
    <ShipmentSection icon="MapMarkerOutlined" title={t('ADDRESS')}>
      <View style={styles.lines}>
        <Text style={styles.line}>{fullAddress}</Text>
        {postalCode ? <Text style={styles.line}>{t('POSTAL_CODE', { postalCode })}</Text> : null}
        <Text style={styles.line}>{t('RECEIVER', { firstName, lastName })}</Text>
        <Text style={styles.line}>{t('PHONE', { phone })}</Text>
      </View>
    </ShipmentSection>
  );
}

type DeliveryProps = CheckoutShipping & { product?: Line['variant']['product'] };

/** The time, price and seller of a delivery. Shows nothing if the shipping method has no time slots. */
function Delivery({ selectedStartTime, selectedEndTime, shippingPrice, product }: DeliveryProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: KEY_PREFIX });
  if (!selectedStartTime) return null;
  const slotTexts = formatSlot({ start: selectedStartTime, end: selectedEndTime ?? selectedStartTime });
  return (
    <ShipmentSection icon="Calendar" title={t('SHIPMENT_TIME_DESCRIPTION')}>
      <View style={styles.lines}>
        <Text style={styles.line}>{t('SHIPMENT_TIME', slotTexts)}</Text>
        {typeof shippingPrice === 'number' && (
          <View style={styles.shippingPrice}>
            <Text style={styles.line}>{t('SHIPMENT_PRICE')}</Text>
            <Price showFree value={shippingPrice} customTextStyle={{ text: styles.priceText }} />
          </View>
        )}
        {product?.sellerName && product.sellerTitle && (
          <ProductSeller name={product.sellerName} title={product.sellerTitle} iconSize={16} />
        )}
      </View>
    </ShipmentSection>
  );
}

function Product({ quantity, variant: { product } }: Line) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: KEY_PREFIX });
  const { tokens } = useTheme();
  return (
    <View
      role="img"
      aria-label={t('SPOKEN.PRODUCT', { name: product.name, count: quantity })}
      style={[styles.product, { borderColor: tokens.DIVIDER }]}
    >
      <Image alt="" source={product.thumbnail?.url} width={48} height={48} borderRadius={7} />
      <Badge
        isCircle
        text={quantity}
        size={16}
        color={tokens.PRIMARY.REGULAR}
        containerStyle={styles.quantity}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    borderRadius: 4,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  sections: { gap: 24, paddingTop: 20 },
  lines: { gap: 4, paddingRight: 32 },
  line: { fontSize: 14, lineHeight: 24 },
  shippingPrice: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  priceText: { fontSize: 12 },
  products: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8, paddingRight: 32 },
  product: { borderWidth: 1, borderRadius: 8 },
  quantity: { position: 'absolute', right: 2, bottom: 2 },
});
