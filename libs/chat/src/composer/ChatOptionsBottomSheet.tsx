/*
 * Builds the options menu of a visit from its status and connects each entry to its action.
 * Calling closes the sheet and opens a `tel:` link. Downloading first requests an export of the
 * chat, and only the response to it closes the sheet and starts the download of the file.
 */
import { download, openUrl, showToast } from '@mirvela/core';
import { useDownloadChatMutation } from '@mirvela/data/src/telehealth/chat';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import type { Ref } from 'react';

type Props = {
  ref?: Ref<BottomSheetHandle>;
  supportPhone: string;
  /** The code of the visit, which users see as its order number. */
  orderNumber: string;
  sessionStatus: SessionStatus;
};

/** The menu of a visit. Users can always call the support team. After the visit, they can also download the chat. */
export function ChatOptionsBottomSheet({ ref, supportPhone, orderNumber, sessionStatus }: Props) {
  const { t } = useLanguage(Namespace.Mobile);
  const sheetRef = useForwardedSheetRef(ref);
  // Receives the response of the export, whose `data.url` is the address of the finished file. The
  // sheet is closed here and not on the press, so it stays open while the export is being
  // prepared.
  const { mutate: exportChat, isLoading } = useDownloadChatMutation(async ({ data }) => {
    sheetRef.current?.dismiss();
    // A falsy result counts as a failed download and shows the toast.
    if (!(await download(data.url))) showToast({ text: t('SCREENS.CHAT.DOWNLOAD_ERROR') });
  });
  const callSupport = () => {
    sheetRef.current?.dismiss();
    openUrl(`tel:${supportPhone}`);
    Analytics.logEvent(AnalyticsEvents.TelehealthPatientCallSupport);
  };
  const downloadChat = () => {
    // The entry can still be pressed while the sheet waits for the export. Further presses are
    // ignored until the running request ends.
    if (!isLoading) exportChat(orderNumber);
  };
  // With another status, such as `WaitingForDoctor`, this is false and the menu contains only the
  // call entry.
  const hasVisitEnded = sessionStatus === SessionStatus.Canceled || sessionStatus === SessionStatus.Finished;
  return (
    <OptionsBottomSheet
      ref={sheetRef}
      title={t('COMPONENTS.TELEHEALTH.CHAT_OPTIONS_SHEET.OTHER_OPTIONS')}
      subtitle={t('COMPONENTS.TELEHEALTH.CHAT_OPTIONS_SHEET.ORDER_NUMBER', { orderNumber })}
      options={[
        {
          icon: 'Call',
          text: t('COMPONENTS.TELEHEALTH.CHAT_OPTIONS_SHEET.CONTACT_SUPPORT'),
          onPress: callSupport,
        },
        ...(hasVisitEnded
          ? [
              {
                icon: 'Download',
                text: t('COMPONENTS.TELEHEALTH.CHAT_OPTIONS_SHEET.DOWNLOAD_BACKUP'),
                onPress: downloadChat,
              },
            ]
          : []),
      ]}
    />
  );
}
