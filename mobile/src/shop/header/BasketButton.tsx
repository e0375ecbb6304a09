import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { StyleSheet } from 'react-native';

function openBasket() {
  Analytics.logEvent(AnalyticsEvents.ECommerceClickBasketHeader);
  goTo(PAGES.BASKET.COMPONENT);
}

/**
 * Opens the basket and shows its number of products. This button also loads the basket for the product cards on the
 * same screen, which only read the cached basket.
 */
export function BasketButton() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.LAYOUT.HEADER' });
  const productCount = useCheckout().data?.lines.length ?? 0;
  return (
    <Press
      role="button"
      aria-label={t(productCount ? 'SPOKEN.BASKET_WITH' : 'SPOKEN.BASKET', { count: productCount })}
      onPress={openBasket}
    >
      <Icon name="ShoppingCart" noFill />
      {productCount > 0 && <Badge isCircle text={productCount} size={16} containerStyle={styles.badge} />}
    </Press>
  );
}

const styles = StyleSheet.create({ badge: { position: 'absolute', top: -6, right: -6 } });
