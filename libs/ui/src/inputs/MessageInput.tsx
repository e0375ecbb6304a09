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
import { getFieldStyleReset } from './getFieldStyleReset';
import type { OutgoingMessage } from './messageDraft';
import { shouldSendOnKeyPress, useAutoGrow } from './messageField';
import { SendButton } from './SendButton';
import { createDraftStore, type DraftStore } from './useMessageDraft';

export type MessageInputHandle = {
  focus: () => void;
  /** Unlike the `blur()` of other fields, this removes the focus and also clears the text. */
  blur: () => void;
  setMessage: (text: string) => void;
  getMessage: () => string;
};

type Props = Pick<TextInputProps, 'onChangeText' | 'onFocus' | 'onBlur' | 'testID'> & {
  ref?: Ref<MessageInputHandle>;
  /** Screen readers also use it as the field's label. */
  placeholder: string;
  /** Store from `useMessageDraft`. Without it, the text is lost when this component unmounts. */
  draftStore?: DraftStore;
  /** Sends the text, which isn't trimmed. If the returned promise rejects, the text is put back into the field. */
  onSend: (text: string, outgoingMessage: OutgoingMessage) => unknown;
  /** If true, Enter sends and Shift+Enter adds a line break. If false, Enter adds a line break and Ctrl+Enter sends. */
  sendsOnEnter?: boolean;
  /**
   * Keeps the text in the field, read-only, until it has been sent. By default, the field is cleared at once, so that
   * the user can type the next message.
   */
  keepsTextWhileSending?: boolean;
  /**
   * Set this if the caller knows whether the message is being sent, for example from a mutation. The result of `onSend`
   * is then ignored, and the text stays in the field until the caller calls `blur()` of the ref.
   */
  isSending?: boolean;
  disabled?: boolean;
  /** Disables only the send button, so that the user can already type. */
  isSendDisabled?: boolean;
  characterLimit?: number;
  /** Height at which the field stops growing and starts to scroll. The limit is lower if the window is small. */
  maxHeight?: number;
  /** Shown to the right of the field while the field is empty. */
  rightNode?: ReactNode;
  /** Shown to the left of the field, before the send button. */
  leftNode?: ReactNode;
  /** Replaces the default send icon. `isActive` is true if the button can be pressed. */
  renderSendIcon?: (isActive: boolean) => ReactNode;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
};

/**
 * Returns half of the height above the keyboard. If the field grew higher, the keyboard could cover the send button.
 */
function useMaxFieldHeight() {
  const { height: windowHeight } = useWindowDimensions();
  const keyboardHeight = useKeyboardHeight();
  // In browsers, the window height already excludes the keyboard.
  return (isWeb ? windowHeight : windowHeight - keyboardHeight) / 2;
}

/** A message field that grows with its text, and a send button. */
export function MessageInput({
  ref,
  placeholder,
  draftStore,
  onSend,
  sendsOnEnter = false,
  keepsTextWhileSending = false,
  isSending: isSendingByCaller,
  disabled = false,
  isSendDisabled = false,
  characterLimit,
  maxHeight = 400,
  rightNode,
  leftNode,
  renderSendIcon,
  style,
  inputStyle,
  onChangeText,
  ...props
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const inputRef = useRef<TextInput>(null);
  const [localDraftStore] = useState(() => createDraftStore());
  const { getDraft, subscribe, dispatch } = draftStore ?? localDraftStore;
  const isMessageBeingSent = () => Boolean(getDraft()?.messageBeingSent);
  const isSending = useSyncExternalStore(subscribe, isMessageBeingSent) || isSendingByCaller === true;
  const getText = () =>
    (keepsTextWhileSending && getDraft()?.messageBeingSent?.text) || (getDraft()?.text ?? '');
  const text = useSyncExternalStore(subscribe, getText);
  const visibleMaxHeight = Math.min(maxHeight, useMaxFieldHeight());
  const autoGrowProps = useAutoGrow(inputRef, text, visibleMaxHeight);

  const isSendBlocked = disabled || isSendDisabled;
  const changeText = (newText: string) => {
    if (newText === getText()) return;
    dispatch({ type: 'typed', text: newText });
    onChangeText?.(newText);
  };
  const sendMessage = async () => {
    const message: OutgoingMessage = { text: getText(), quotedMessage: getDraft()?.quotedMessage };
    if (message.text === '' || isSendBlocked || isSending || isMessageBeingSent()) return;
    if (isSendingByCaller !== undefined) {
      onSend(message.text, message);
      return;
    }
    dispatch({ type: 'sent', message });
    try {
      await onSend(message.text, message);
      dispatch({ type: 'delivered' });
    } catch {
      // `onSend` has already shown the error to the user.
      dispatch({ type: 'failed' });
    }
  };

  useImperativeHandle(ref, () => ({
    focus: () => inputRef.current?.focus(),
    blur() {
      inputRef.current?.blur();
      changeText('');
    },
    setMessage: changeText,
    getMessage: getText,
  }));

  return (
    <View style={[styles.row, style]}>
      {text === '' && rightNode}
      <View style={styles.box}>
        <TextInput
          {...props}
          {...autoGrowProps}
          ref={inputRef}
          multiline
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={tokens.TEXT.REGULAR}
          cursorColor={tokens.PRIMARY.REGULAR}
          underlineColorAndroid="transparent"
          maxLength={characterLimit}
          editable={!disabled && !(keepsTextWhileSending && isSending)}
          value={text}
          onChangeText={changeText}
          onKeyPress={(event) => {
            if (shouldSendOnKeyPress(event, sendsOnEnter)) sendMessage();
          }}
          style={[styles.field, !isWeb && { maxHeight: visibleMaxHeight }, inputStyle]}
        />
      </View>
      {leftNode}
      <SendButton
        hasContent={text !== '' && !isSendBlocked}
        isSending={isSending}
        renderIcon={renderSendIcon}
        onPress={sendMessage}
      />
    </View>
  );
}

const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'flex-end', gap: 8 },
    box: { flex: 1 },
    field: {
      minHeight: 40,
      paddingHorizontal: 0,
      paddingVertical: 8,
      color: TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      // Mobile browsers zoom in on a focused field if its font size is below 16.
      fontSize: 16,
      lineHeight: 24,
      textAlign: 'right',
      textAlignVertical: 'center',
      writingDirection: 'rtl',
      ...(isWeb && { resize: 'none', ...getFieldStyleReset(PRIMARY.REGULAR) }),
    },
  }),
);
