import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { MessageInput, type MessageInputHandle } from '@mirvela/ui/src/inputs/MessageInput';
import type { OutgoingMessage } from '@mirvela/ui/src/inputs/messageDraft';
import type { DraftStore } from '@mirvela/ui/src/inputs/useMessageDraft';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  ref?: Ref<MessageInputHandle>;
  /**
   * Store from `useMessageDraft`. It keeps the unsent text when the screen closes, and clears the field when the promise
   * of `onSend` has resolved. Without it, pass `isLoading`, and call `blur()` of the ref to clear the field.
   */
  draftStore?: DraftStore;
  /** Whether the comment is being sent. Ignored with a `draftStore`. */
  isLoading?: boolean;
  /** The rules for comments. Shown below the field while it has focus. */
  ruling?: string;
  /** The text of the comment that the user replies to. Shown above the field. */
  parentTxt?: string;
  /** Whether the question or thread has loaded. Until then, sending is disabled because its id is missing. */
  isReady?: boolean;
  onSend: (text: string, outgoingMessage: OutgoingMessage) => unknown;
  /** Called when the user removes the quoted comment. The message is then no longer a reply to it. */
  onCloseParent?: () => void;
};

export function CommentInput({
  ref,
  draftStore,
  isLoading = false,
  ruling: commentRules,
  parentTxt: quotedText,
  isReady = true,
  onSend,
  onCloseParent: onRemoveQuote,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT_INPUT' });
  const { t: getSpokenText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const [isFocused, setIsFocused] = useState(false);
  return (
    <>
      {quotedText ? (
        <View style={styles.replyTarget}>
          <Text numberOfLines={2} style={styles.quote}>
            {quotedText}
          </Text>
          <Icon
            name="Close"
            size={20}
            color={tokens.TEXT.REGULAR}
            aria-label={getSpokenText('CLOSE')}
            onPress={onRemoveQuote}
          />
        </View>
      ) : null}
      <MessageInput
        ref={ref}
        draftStore={draftStore}
        keepsTextWhileSending
        isSending={draftStore ? undefined : isLoading}
        isSendDisabled={!isReady}
        maxHeight={120}
        placeholder={t('PLACEHOLDER')}
        inputStyle={styles.input}
        onSend={onSend}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
      />
      {commentRules && isFocused ? <Text style={styles.commentRules}>{commentRules}</Text> : null}
    </>
  );
}

const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    replyTarget: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, marginBottom: 4 },
    quote: {
      flex: 1,
      paddingRight: 8,
      borderRightWidth: 2,
      borderRightColor: PRIMARY.MEDIUM,
      color: TEXT.REGULAR,
      fontSize: 12,
      lineHeight: 20,
    },
    input: { fontSize: 16 },
    commentRules: { color: TEXT.REGULAR, fontSize: 10 },
  }),
);
