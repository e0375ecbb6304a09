import { showToast } from '@mirvela/core';
import { copyText } from '@mirvela/core/src/device/clipboard';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { OptionsBottomSheet, type SheetOption } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { useSheetRef } from '@mirvela/ui/src/sheets/useSheetRef';
import { type Ref, useRef } from 'react';

export type DeletePress = {
  /** Ends when the server has deleted the post. */
  action: () => Promise<unknown>;
  loading: boolean;
};

export type ItemOptions = {
  /** Can be copied. */
  text?: string;
  replyPress?: () => void;
  deletePress?: DeletePress;
};

type Props = ItemOptions & { ref?: Ref<BottomSheetHandle>; onDismiss: () => void };

const DURATION = 2000;

/** What can be done with an entry of the chat. */
export function ChatItemOptionsBottomSheet({ ref, text, replyPress, deletePress, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.CHAT_ITEM_OPTIONS_BOTTOM_SHEET',
  });
  const sheet = useSheetRef(ref);
  const question = useRef<BottomSheetHandle>(null);
  const isDeleting = useRef(false);
  const isAnswering = useRef(false);

  const answer = () => {
    isAnswering.current = true;
    sheet.current?.dismiss();
  };
  // Before, the field beneath the sheet takes no focus.
  const leave = () => {
    onDismiss();
    if (isAnswering.current) replyPress?.();
  };
  async function copy() {
    const copying = copyText(text ?? '');
    sheet.current?.dismiss();
    if (await copying) showToast({ text: t('COPIED'), duration: DURATION });
  }
  const ask = () => question.current?.present();
  async function remove() {
    if (isDeleting.current) return;
    isDeleting.current = true;
    try {
      await deletePress?.action();
      showToast({ text: t('DELETE.TOAST.DELETED'), duration: DURATION });
    } catch {
      // Who sends the request has told her.
    }
    isDeleting.current = false;
    question.current?.dismiss();
    sheet.current?.dismiss();
  }

  const options: SheetOption[] = [
    ...(replyPress ? [{ icon: 'Reply', text: t('REPLY'), onPress: answer }] : []),
    ...(text ? [{ icon: 'Copy', text: t('COPY'), onPress: copy }] : []),
    ...(deletePress ? [{ icon: 'Delete', text: t('DELETE.TEXT'), danger: true, onPress: ask }] : []),
  ];
  return (
    <>
      <OptionsBottomSheet ref={sheet} title={t('OTHER_OPTIONS')} options={options} onDismiss={leave} />
      <ConfirmBottomSheet
        ref={question}
        title={t('DELETE.CONFIRM.TITLE')}
        description={t('DELETE.CONFIRM.DESCRIPTION')}
        confirm={{ action: remove, loading: deletePress?.loading }}
      />
    </>
  );
}
