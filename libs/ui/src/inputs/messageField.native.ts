import type { RefObject } from 'react';
import type { TextInput, TextInputKeyPressEvent } from 'react-native';

/** Does nothing: on iOS and Android, a multiline field without a fixed height grows by itself. */
export const useAutoGrow = (
  _inputRef: RefObject<TextInput | null>,
  _text: string,
  _maxHeight: number,
): object => ({});

/** Always false: on a phone's keyboard, Enter adds a line break. */
export const shouldSendOnKeyPress = (_event: TextInputKeyPressEvent, _sendsOnEnter: boolean) => false;

/** Empty, because pressing a button on iOS or Android doesn't take the focus from a text field. */
export const keepFocusProps: object = {};
