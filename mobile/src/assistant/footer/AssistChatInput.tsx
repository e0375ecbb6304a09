import { Namespace, useLanguage } from '@mirvela/i18n';
import { useOnScreenBlur } from '@mirvela/navigation';
import { MessageInput, type MessageInputHandle } from '@mirvela/ui/src/inputs/MessageInput';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useRef } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { SendIcon } from './SendIcon';

type Props = {
  onSend: (text: string) => Promise<void>;
  disabled?: boolean;
  remainingMessages?: number;
  characterLimit?: number;
  /** A text that couldn't be sent. It is put back into the field, so that the user doesn't have to type it again. */
  messageDraft?: string;
  /** Must update `messageDraft`. Called when the user edits the restored text. */
  onDraftChange?: (text: string) => void;
};

/** If the user may send fewer messages than this, the field shows how many are left. */
const REMAINING_MESSAGES_THRESHOLD = 4;

/**
 * Text field for the user's message. It loses its focus and its text when the user leaves the screen, but keeps a text
 * that couldn't be sent.
 */
export function AssistChatInput({ remainingMessages, messageDraft, onDraftChange, ...props }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.CHAT_INPUT' });
  const inputRef = useRef<MessageInputHandle>(null);
  useOnScreenBlur(() => {
    if (messageDraft) Keyboard.dismiss();
    else inputRef.current?.blur();
  });

  const previousDraftRef = useRef<string>(undefined);
  useEffect(() => {
    if (messageDraft) inputRef.current?.setMessage(messageDraft);
    // `messageDraft` was deleted, because the server has saved the text although the request seemed to fail. Clear the
    // field, unless the user has already changed the text.
    else if (previousDraftRef.current && inputRef.current?.getMessage() === previousDraftRef.current)
      inputRef.current.setMessage('');
    previousDraftRef.current = messageDraft;
  }, [messageDraft]);

  return (
    <MessageInput
      {...props}
      ref={inputRef}
      keepsTextWhileSending
      onChangeText={(text) => {
        if (messageDraft && text !== messageDraft) onDraftChange?.(text);
      }}
      placeholder={t('PLACEHOLDER')}
      renderSendIcon={(isActive) => <SendIcon isActive={isActive} />}
      leftNode={
        remainingMessages !== undefined && remainingMessages < REMAINING_MESSAGES_THRESHOLD ? (
          <Text style={[styles.remaining, { color: tokens.TEXT.REGULAR }]}>
            {t('REMAINING', { count: remainingMessages })}
          </Text>
        ) : undefined
      }
    />
  );
}

const styles = StyleSheet.create({ remaining: { fontSize: 12, lineHeight: 40 } });
