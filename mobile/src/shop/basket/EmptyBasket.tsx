import { useUnsetShipmentTimeMutation } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { useEffect, useEffectEvent } from 'react';

type Props = {
  checkoutId: string;
  /** It is neither being read nor being changed. */
  isSettled: boolean;
};

/** A basket without lines. Nothing comes at the time that she may have chosen for it: that goes back to the shop. */
export function EmptyBasket({ checkoutId, isSettled }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BASKET' });
  const { mutate, isIdle } = useUnsetShipmentTimeMutation();
  const unset = useEffectEvent(() => {
    if (isIdle) mutate({ checkoutId });
  });
  useEffect(() => {
    if (isSettled) unset();
  }, [isSettled]);
  return <EmptyState size="large" text={t('EMPTY_STATE')} />;
}
