import { showToast } from '@mirvela/core';
import { copyText } from '@mirvela/core/src/device/clipboard';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { OptionsBottomSheet, type SheetOption } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { type Ref, useRef } from 'react';

export type DeleteOption = {
  /** Deletes the message. Resolves after the server has deleted it, and rejects if that fails. */
  action: () => Promise<unknown>;
  loading: boolean;
};

export type MessageMenuOptions = {
  /** The text that the user can copy. Without it, the menu has no copy option. */
  text?: string;
  /** Starts a reply to the message. Without it, the menu has no reply option. */
  replyPress?: () => void;
  /** Without it, the menu has no delete option. */
  deletePress?: DeleteOption;
};

type Props = MessageMenuOptions & { ref?: Ref<BottomSheetHandle>; onDismiss: () => void };

const TOAST_DURATION_MS = 2000;

/** The menu of a chat message: reply, copy and delete. */
export function ChatItemOptionsBottomSheet({
  ref,
  text,
  replyPress: startReply,
  deletePress: deleteOption,
  onDismiss,
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.CHAT_ITEM_OPTIONS_BOTTOM_SHEET',
  });
  const sheetRef = useForwardedSheetRef(ref);
  const deleteConfirmationRef = useRef<BottomSheetHandle>(null);
  const isDeletingRef = useRef(false);
  const shouldReplyAfterCloseRef = useRef(false);

  const closeAndReply = () => {
    shouldReplyAfterCloseRef.current = true;
    sheetRef.current?.dismiss();
  };
  // Start the reply only after the sheet has closed. The message field can't be focused while the sheet covers it.
  const handleDismiss = () => {
    onDismiss();
    if (shouldReplyAfterCloseRef.current) startReply?.();
  };
  async function copyMessage() {
    const copyResult = copyText(text ?? '');
    sheetRef.current?.dismiss();
    if (await copyResult) showToast({ text: t('COPIED'), duration: TOAST_DURATION_MS });
  }
  const confirmDeletion = () => deleteConfirmationRef.current?.present();
  async function deleteMessage() {
    if (isDeletingRef.current) return;
    isDeletingRef.current = true;
    try {
      await deleteOption?.action();
      showToast({ text: t('DELETE.TOAST.DELETED'), duration: TOAST_DURATION_MS });
    } catch {
      // The code that sends the request has already shown an error message.
    }
    isDeletingRef.current = false;
    deleteConfirmationRef.current?.dismiss();
    sheetRef.current?.dismiss();
  }

  const options: SheetOption[] = [
    ...(startReply ? [{ icon: 'Reply', text: t('REPLY'), onPress: closeAndReply }] : []),
    ...(text ? [{ icon: 'Copy', text: t('COPY'), onPress: copyMessage }] : []),
    ...(deleteOption
      ? [{ icon: 'Delete', text: t('DELETE.TEXT'), danger: true, onPress: confirmDeletion }]
      : []),
  ];
  return (
    <>
      <OptionsBottomSheet
        ref={sheetRef}
        title={t('OTHER_OPTIONS')}
        options={options}
        onDismiss={handleDismiss}
      />
      <ConfirmBottomSheet
        ref={deleteConfirmationRef}
        title={t('DELETE.CONFIRM.TITLE')}
        description={t('DELETE.CONFIRM.DESCRIPTION')}
        confirm={{ action: deleteMessage, loading: deleteOption?.loading }}
      />
    </>
  );
}
