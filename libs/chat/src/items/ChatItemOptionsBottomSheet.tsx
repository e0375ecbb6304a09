import { showToast } from '@mirvela/core';
import { copyText } from '@mirvela/core/src/device/clipboard';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { OptionsBottomSheet, type SheetOption } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { type Ref, useRef } from 'react';

export type DeletePress = {
  /** Deletes the message. Resolves after the server has deleted it, and rejects if that fails. */
  action: () => Promise<unknown>;
  loading: boolean;
};

export type ItemOptions = {
  /** The text that the user can copy. Without it, the menu has no copy option. */
  text?: string;
  replyPress?: () => void;
  deletePress?: DeletePress;
};

type Props = ItemOptions & { ref?: Ref<BottomSheetHandle>; onDismiss: () => void };

const TOAST_DURATION_MS = 2000;

/** The menu of a chat message: reply, copy and delete. */
export function ChatItemOptionsBottomSheet({ ref, text, replyPress, deletePress, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.CHAT_ITEM_OPTIONS_BOTTOM_SHEET',
  });
  const sheet = useForwardedSheetRef(ref);
  const deleteConfirmation = useRef<BottomSheetHandle>(null);
  const isDeleting = useRef(false);
  const shouldReplyAfterClose = useRef(false);

  const closeAndReply = () => {
    shouldReplyAfterClose.current = true;
    sheet.current?.dismiss();
  };
  // Start the reply only after the sheet has closed. The message field can't be focused while the sheet covers it.
  const handleDismiss = () => {
    onDismiss();
    if (shouldReplyAfterClose.current) replyPress?.();
  };
  async function copyMessage() {
    const copyResult = copyText(text ?? '');
    sheet.current?.dismiss();
    if (await copyResult) showToast({ text: t('COPIED'), duration: TOAST_DURATION_MS });
  }
  const confirmDeletion = () => deleteConfirmation.current?.present();
  async function deleteMessage() {
    if (isDeleting.current) return;
    isDeleting.current = true;
    try {
      await deletePress?.action();
      showToast({ text: t('DELETE.TOAST.DELETED'), duration: TOAST_DURATION_MS });
    } catch {
      // The code that sends the request has already shown an error message.
    }
    isDeleting.current = false;
    deleteConfirmation.current?.dismiss();
    sheet.current?.dismiss();
  }

  const options: SheetOption[] = [
    ...(replyPress ? [{ icon: 'Reply', text: t('REPLY'), onPress: closeAndReply }] : []),
    ...(text ? [{ icon: 'Copy', text: t('COPY'), onPress: copyMessage }] : []),
    ...(deletePress
      ? [{ icon: 'Delete', text: t('DELETE.TEXT'), danger: true, onPress: confirmDeletion }]
      : []),
  ];
  return (
    <>
      <OptionsBottomSheet
        ref={sheet}
        title={t('OTHER_OPTIONS')}
        options={options}
        onDismiss={handleDismiss}
      />
      <ConfirmBottomSheet
        ref={deleteConfirmation}
        title={t('DELETE.CONFIRM.TITLE')}
        description={t('DELETE.CONFIRM.DESCRIPTION')}
        confirm={{ action: deleteMessage, loading: deletePress?.loading }}
      />
    </>
  );
}
