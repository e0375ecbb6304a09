import { isWeb, useKeyboardHeight } from '@mirvela/core';
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { FONTS } from '../theme/fonts';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { getBrowserFieldStyle } from './getBrowserFieldStyle';
import type { SentMessage } from './messageDraft';
import { isSendKey, useAutoGrow } from './messageField';
import { SendButton } from './SendButton';
import { createDraftStore, type DraftStore } from './useMessageDraft';

export type GrowingInputHandle = {
  focus: () => void;
  /** Also empties the field. */
  blur: () => void;
  setMessage: (text: string) => void;
  getMessage: () => string;
};

type Props = Pick<TextInputProps, 'onChangeText' | 'onFocus' | 'onBlur' | 'testID'> & {
  ref?: Ref<GrowingInputHandle>;
  /** Also its name. */
  placeholder: string;
  /** From `useMessageDraft`. Without it her text goes with the field. */
  messageDraft?: DraftStore;
  /** Gets the text as it was typed. When what it returns fails, the text is in the field again. */
  onSend: (text: string, sent: SentMessage) => unknown;
  /** Enter sends, and breaks the line with Shift. Else it breaks the line, and sends with Ctrl. */
  enterSends?: boolean;
  /** The text stays until it is sent, and can't be changed meanwhile. Else she may write on at once. */
  keepsTextWhileSending?: boolean;
  disabled?: boolean;
  /** She may write already, and can't send yet. */
  isSendDisabled?: boolean;
  characterLimit?: number;
  /** From there on the field scrolls, and in a low window earlier. */
  maxHeight?: number;
  /** To the right of the field, while it is empty. */
  rightNode?: ReactNode;
  /** Between the field and the button, which stands at the left end. */
  leftNode?: ReactNode;
  /** The icon "Send" unless given. */
  sendIcon?: (active: boolean) => ReactNode;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/** Half of what the keyboard leaves: with more, the button would go beneath it. */
function useRoom() {
  const { height } = useWindowDimensions();
  const keyboard = useKeyboardHeight();
  // A browser's window ends where the keyboard begins.
  return (isWeb ? height : height - keyboard) / 2;
}

/** A conversation's field, which grows with its text, and the button that sends it. */
export function GrowingInput({
  ref,
  placeholder,
  messageDraft,
  onSend,
  enterSends = false,
  keepsTextWhileSending = false,
  disabled = false,
  isSendDisabled = false,
  characterLimit,
  maxHeight = 400,
  rightNode,
  leftNode,
  sendIcon,
  style,
  inputStyle,
  onChangeText,
  ...props
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const field = useRef<TextInput>(null);
  const [own] = useState(() => createDraftStore());
  const { read, subscribe, dispatch } = messageDraft ?? own;
  const isBusy = () => Boolean(read()?.inFlight);
  const sending = useSyncExternalStore(subscribe, isBusy);
  const latest = () => (keepsTextWhileSending && read()?.inFlight?.text) || (read()?.text ?? '');
  const text = useSyncExternalStore(subscribe, latest);
  const most = Math.min(maxHeight, useRoom());
  const growth = useAutoGrow(field, text, most);

  const closed = disabled || isSendDisabled;
  const change = (next: string) => {
    if (next === latest()) return;
    dispatch({ type: 'typed', text: next });
    onChangeText?.(next);
  };
  const send = async () => {
    const sent: SentMessage = { text: latest(), quoted: read()?.quoted };
    if (sent.text === '' || closed || isBusy()) return;
    dispatch({ type: 'sent', sent });
    try {
      await onSend(sent.text, sent);
      dispatch({ type: 'arrived' });
    } catch {
      // Whoever sends has said why.
      dispatch({ type: 'failed' });
    }
  };

  useImperativeHandle(ref, () => ({
    focus: () => field.current?.focus(),
    blur() {
      field.current?.blur();
      change('');
    },
    setMessage: change,
    getMessage: latest,
  }));

  return (
    <View style={[styles.row, style]}>
      {text === '' && rightNode}
      <View style={styles.box}>
        <TextInput
          {...props}
          {...growth}
          ref={field}
          multiline
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={tokens.TEXT.REGULAR}
          cursorColor={tokens.PRIMARY.REGULAR}
          underlineColorAndroid="transparent"
          maxLength={characterLimit}
          editable={!disabled && !(keepsTextWhileSending && sending)}
          value={text}
          onChangeText={change}
          onKeyPress={(event) => {
            if (isSendKey(event, enterSends)) send();
          }}
          style={[styles.field, !isWeb && { maxHeight: most }, inputStyle]}
        />
      </View>
      {leftNode}
      <SendButton ready={text !== '' && !closed} sending={sending} icon={sendIcon} onPress={send} />
    </View>
  );
}

const stylesOf = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'flex-end', gap: 8 },
    box: { flex: 1 },
    field: {
      minHeight: 40,
      paddingHorizontal: 0,
      paddingVertical: 8,
      color: TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      // Phones zoom in on a field with smaller letters.
      fontSize: 16,
      lineHeight: 24,
      textAlign: 'right',
      textAlignVertical: 'center',
      writingDirection: 'rtl',
      ...(isWeb && { resize: 'none', ...getBrowserFieldStyle(PRIMARY.REGULAR) }),
    },
  }),
);
