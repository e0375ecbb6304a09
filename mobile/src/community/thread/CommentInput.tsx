import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { GrowingInput, type GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import type { SentMessage } from '@mirvela/ui/src/inputs/messageDraft';
import type { DraftStore } from '@mirvela/ui/src/inputs/useMessageDraft';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  ref?: Ref<GrowingInputHandle>;
  /** From `useMessageDraft`. */
  messageDraft?: DraftStore;
  /** How to write here. Shows while she writes. */
  ruling?: string;
  /** What she replies to. */
  parentTxt?: string;
  /** It is known what she writes about: she can send. */
  isReady: boolean;
  onSend: (text: string, sent: SentMessage) => Promise<unknown>;
  onCloseParent?: () => void;
};

/** Where she answers, in the bar beneath the comments. */
export function CommentInput({
  ref,
  messageDraft,
  ruling,
  parentTxt,
  isReady,
  onSend,
  onCloseParent,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT_INPUT' });
  const { t: tSpoken } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const [isWriting, setWriting] = useState(false);
  return (
    <>
      {parentTxt ? (
        <View style={styles.parent}>
          <Text numberOfLines={2} style={styles.quote}>
            {parentTxt}
          </Text>
          <Icon
            name="Close"
            size={20}
            color={tokens.TEXT.REGULAR}
            aria-label={tSpoken('CLOSE')}
            onPress={onCloseParent}
          />
        </View>
      ) : null}
      <GrowingInput
        ref={ref}
        messageDraft={messageDraft}
        keepsTextWhileSending
        isSendDisabled={!isReady}
        maxHeight={120}
        placeholder={t('PLACEHOLDER')}
        inputStyle={styles.field}
        onSend={onSend}
        onFocus={() => setWriting(true)}
        onBlur={() => setWriting(false)}
      />
      {ruling && isWriting ? <Text style={styles.ruling}>{ruling}</Text> : null}
    </>
  );
}

const stylesOf = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    parent: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, marginBottom: 4 },
    quote: {
      flex: 1,
      paddingRight: 8,
      borderRightWidth: 2,
      borderRightColor: PRIMARY.MEDIUM,
      color: TEXT.REGULAR,
      fontSize: 12,
      lineHeight: 20,
    },
    field: { fontSize: 16 },
    ruling: { color: TEXT.REGULAR, fontSize: 10 },
  }),
);
