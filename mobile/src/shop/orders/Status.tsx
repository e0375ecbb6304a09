import { Namespace, useLanguage } from '@mirvela/i18n';
import { OrderStatus } from '@mirvela/shop/src/documents';
import { StatusBadge } from '@mirvela/ui/src/basics/StatusBadge';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';

/** Whether an order stands or was called off. */
export function Status({ status }: { status: OrderStatus }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.ORDER.STATUS' });
  const { ERROR, SUCCESS } = useTheme().tokens.SEMANTIC;
  return status === OrderStatus.Canceled ? (
    // Its ground is half as strong, or the red can't be read on it.
    <StatusBadge status={t('CANCELED')} backgroundColor={`${ERROR.LIGHT}66`} textColor={ERROR.REGULAR} />
  ) : (
    <StatusBadge status={t('APPROVED')} backgroundColor={SUCCESS.LIGHT} textColor={SUCCESS.DARK} />
  );
}
