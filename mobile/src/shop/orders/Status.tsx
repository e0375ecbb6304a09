import { Namespace, useLanguage } from '@mirvela/i18n';
import { OrderStatus } from '@mirvela/shop/src/documents';
import { StatusBadge } from '@mirvela/ui/src/basics/StatusBadge';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';

/** A badge that only distinguishes cancelled orders. All other statuses are shown as "approved". */
export function Status({ status }: { status: OrderStatus }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.ORDER.STATUS' });
  const { ERROR, SUCCESS } = useTheme().tokens.SEMANTIC;
  return status === OrderStatus.Canceled ? (
    // `66` makes the background 40 % opaque. On the full colour, the red text has too little contrast.
    <StatusBadge status={t('CANCELED')} backgroundColor={`${ERROR.LIGHT}66`} textColor={ERROR.REGULAR} />
  ) : (
    <StatusBadge status={t('APPROVED')} backgroundColor={SUCCESS.LIGHT} textColor={SUCCESS.DARK} />
  );
}
