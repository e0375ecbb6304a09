import { Namespace, useLanguage } from '@mirvela/i18n';
import { GrowingInput, type GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { SendGlyph } from './SendGlyph';

type Props = {
  onSend: (text: string) => Promise<void>;
  disabled?: boolean;
  remainingMessages?: number;
  characterLimit?: number;
  /** What couldn't be sent stands in the field again, also when she comes back later. */
  messageDraft?: string;
  /** She has changed that text. */
  onDraftChange: () => void;
};

/** From there on she is told how many messages are left. */
const FEW = 4;

/** Where she answers in her own words. */
export function AssistChatInput({ remainingMessages, messageDraft, onDraftChange, ...props }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.CHAT_INPUT' });
  const field = useRef<GrowingInputHandle>(null);
  useFocusEffect(useCallback(() => () => field.current?.blur(), []));

  const shown = useRef<string>(undefined);
  useEffect(() => {
    if (messageDraft) field.current?.setMessage(messageDraft);
    // It has arrived after all.
    else if (shown.current && field.current?.getMessage() === shown.current) field.current.setMessage('');
    shown.current = messageDraft;
  }, [messageDraft]);

  return (
    <GrowingInput
      {...props}
      ref={field}
      keepsTextWhileSending
      onChangeText={(text) => {
        if (messageDraft && text !== messageDraft) onDraftChange();
      }}
      placeholder={t('PLACEHOLDER')}
      sendIcon={(active) => <SendGlyph active={active} />}
      leftNode={
        remainingMessages !== undefined && remainingMessages < FEW ? (
          <Text style={[styles.remaining, { color: tokens.TEXT.REGULAR }]}>
            {t('REMAINING', { count: remainingMessages })}
          </Text>
        ) : undefined
      }
    />
  );
}

const styles = StyleSheet.create({ remaining: { fontSize: 12, lineHeight: 40 } });
