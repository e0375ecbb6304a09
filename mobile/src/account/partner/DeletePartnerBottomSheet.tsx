import type { Id } from '@mirvela/data/src/client/path';
import { useDeletePartnerMutation } from '@mirvela/data/src/partner/partner';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import type { Ref } from 'react';

type Props = {
  ref?: Ref<BottomSheetHandle>;
  /** Without it the older pairing ends. */
  connectionId?: Id;
  /** Whether her partner has agreed already. */
  isConfirmed?: boolean;
};

/** Asks before she takes her cycle back. */
export function DeletePartnerBottomSheet({ ref, connectionId, isConfirmed = false }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DELETE_PARTNER_BOTTOM_SHEET' });
  const sheet = useForwardedSheetRef(ref);
  const { isLoading, mutate } = useDeletePartnerMutation(() => {
    Toast.show({ text: t(isConfirmed ? 'DELETE_TOAST_CONFIRM' : 'DELETE_AWAITING_TOAST') });
    Analytics.logEvent(AnalyticsEvents[isConfirmed ? 'PartnerRemove' : 'PartnerCancelRequest']);
    sheet.current?.dismiss();
  }, connectionId);
  return (
    <ConfirmBottomSheet
      ref={sheet}
      title={t(isConfirmed ? 'DELETE_PARTNER' : 'DELETE_REQUEST')}
      titleSize={16}
      description={t(isConfirmed ? 'DELETE_TEXT_CONFIRMED' : 'DELETE_TEXT_AWAITING')}
      confirm={{ text: t('YES'), loading: isLoading, action: mutate }}
      dismiss={{ text: t('NO') }}
    />
  );
}
