import { useUnsetShipmentTimeMutation } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { useEffect, useEffectEvent } from 'react';

type Props = {
  checkoutId: string;
  /** False while the basket is being fetched or changed, because it may still get products then. */
  isBasketUpToDate: boolean;
};

/** Shows that the basket is empty. Also gives its time slot back to the shop, because nothing will be delivered. */
export function EmptyBasket({ checkoutId, isBasketUpToDate }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET' });
  const { mutate: unsetShipmentTime, isIdle } = useUnsetShipmentTimeMutation();
  const releaseTimeSlot = useEffectEvent(() => {
    if (isIdle) unsetShipmentTime({ checkoutId });
  });
  useEffect(() => {
    if (isBasketUpToDate) releaseTimeSlot();
  }, [isBasketUpToDate]);
  return <EmptyState size="large" text={t('EMPTY_STATE')} />;
}
