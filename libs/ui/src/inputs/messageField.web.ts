import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, TextInput, TextInputKeyPressEvent } from 'react-native';

function fitHeightToText(input: TextInput | null, maxHeight: number) {
  const textarea = input as unknown as HTMLTextAreaElement | null;
  const container = textarea?.parentElement;
  if (!textarea || !container) return;
  // Fix the container's height while the textarea is measured. Otherwise the conversation above would scroll.
  container.style.height = `${container.offsetHeight}px`;
  textarea.style.height = '0';
  const textHeight = textarea.scrollHeight;
  textarea.style.height = `${Math.min(textHeight, maxHeight)}px`;
  textarea.style.overflowY = textHeight > maxHeight ? 'auto' : 'hidden';
  container.style.height = '';
}

/** Makes a field as high as its text, up to `maxHeight`. Longer text scrolls. */
export function useAutoGrow(inputRef: RefObject<TextInput | null>, text: string, maxHeight: number): object {
  const lastWidthRef = useRef(0);
  useLayoutEffect(() => fitHeightToText(inputRef.current, maxHeight), [inputRef, text, maxHeight]);
  // A web font that loads late changes the text's width, and so its number of lines.
  useEffect(() => {
    const updateHeight = () => fitHeightToText(inputRef.current, maxHeight);
    document.fonts?.addEventListener('loadingdone', updateHeight);
    return () => document.fonts?.removeEventListener('loadingdone', updateHeight);
  }, [inputRef, maxHeight]);
  return {
    onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
      if (layout.width === lastWidthRef.current) return;
      lastWidthRef.current = layout.width;
      fitHeightToText(inputRef.current, maxHeight);
    },
  };
}

/**
 * Whether a key press should send the message. If `sendsOnEnter` is true, that is Enter without Shift, otherwise
 * Ctrl+Enter. Prevents the line break that the key would add. A held key sends only once.
 */
export function shouldSendOnKeyPress(event: TextInputKeyPressEvent, sendsOnEnter: boolean): boolean {
  const { key, shiftKey, ctrlKey, isComposing, keyCode, repeat } =
    event.nativeEvent as unknown as KeyboardEvent;
  // Input methods for languages such as Chinese use Enter to confirm a word: don't send then. Safari reports this case
  // only by key code 229.
  if (key !== 'Enter' || isComposing || keyCode === 229 || !(sendsOnEnter ? !shiftKey : ctrlKey))
    return false;
  event.preventDefault();
  return !repeat;
}

/** Props for a button beside a text field. The field keeps its focus, so that phones don't close the keyboard. */
export const keepFocusProps: object = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
};
