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
  /** Without an id, the connection from the old pairing system is deleted. */
  connectionId?: Id;
  /** Whether the partner has already accepted the invitation. */
  isConfirmed?: boolean;
};

export function DeletePartnerBottomSheet({
  ref,
  connectionId,
  isConfirmed: hasPartnerAccepted = false,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DELETE_PARTNER_BOTTOM_SHEET' });
  const sheetRef = useForwardedSheetRef(ref);
  const { isLoading, mutate } = useDeletePartnerMutation(() => {
    Toast.show({ text: t(hasPartnerAccepted ? 'DELETE_TOAST_CONFIRM' : 'DELETE_AWAITING_TOAST') });
    Analytics.logEvent(AnalyticsEvents[hasPartnerAccepted ? 'PartnerRemove' : 'PartnerCancelRequest']);
    sheetRef.current?.dismiss();
  }, connectionId);
  return (
    <ConfirmBottomSheet
      ref={sheetRef}
      title={t(hasPartnerAccepted ? 'DELETE_PARTNER' : 'DELETE_REQUEST')}
      titleSize={16}
      description={t(hasPartnerAccepted ? 'DELETE_TEXT_CONFIRMED' : 'DELETE_TEXT_AWAITING')}
      confirm={{ text: t('YES'), loading: isLoading, action: mutate }}
      dismiss={{ text: t('NO') }}
    />
  );
}
