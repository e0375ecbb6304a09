import type { RefObject } from 'react';
import type { TextInput, TextInputKeyPressEvent } from 'react-native';

/** On phones a field without a height grows by itself. */
export const useAutoGrow = (
  _field: RefObject<TextInput | null>,
  _text: string,
  _most: number,
): object => ({});

/** The keyboard's own key breaks the line. */
export const isSendKey = (_event: TextInputKeyPressEvent, _enterSends: boolean) => false;

/** A press takes no focus. */
export const keepFocusProps: object = {};
