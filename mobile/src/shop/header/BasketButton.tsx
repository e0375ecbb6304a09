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

/** The way to the basket, with the number of its lines. It loads the basket for all cards on its screen. */
export function BasketButton() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.LAYOUT.HEADER' });
  const count = useCheckout().data?.lines.length ?? 0;
  return (
    <Press
      role="button"
      aria-label={t(count ? 'SPOKEN.BASKET_WITH' : 'SPOKEN.BASKET', { count })}
      onPress={openBasket}
    >
      <Icon name="ShoppingCart" noFill />
      {count > 0 && <Badge isCircle text={count} size={16} containerStyle={styles.badge} />}
    </Press>
  );
}

const styles = StyleSheet.create({ badge: { position: 'absolute', top: -6, right: -6 } });
