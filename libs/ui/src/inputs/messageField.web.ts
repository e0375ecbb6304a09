import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import type { LayoutChangeEvent, TextInput, TextInputKeyPressEvent } from 'react-native';

function fit(input: TextInput | null, most: number) {
  const area = input as unknown as HTMLTextAreaElement | null;
  const box = area?.parentElement;
  if (!area || !box) return;
  // The box keeps its size meanwhile: a conversation above it would lose its place.
  box.style.height = `${box.offsetHeight}px`;
  area.style.height = '0';
  const needed = area.scrollHeight;
  area.style.height = `${Math.min(needed, most)}px`;
  area.style.overflowY = needed > most ? 'auto' : 'hidden';
  box.style.height = '';
}

/** Makes a field as high as its text. From `most` on it scrolls. */
export function useAutoGrow(field: RefObject<TextInput | null>, text: string, most: number): object {
  const width = useRef(0);
  useLayoutEffect(() => fit(field.current, most), [field, text, most]);
  // The letters of a font that arrives late are of another width.
  useEffect(() => {
    const again = () => fit(field.current, most);
    document.fonts?.addEventListener('loadingdone', again);
    return () => document.fonts?.removeEventListener('loadingdone', again);
  }, [field, most]);
  return {
    onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
      if (layout.width === width.current) return;
      width.current = layout.width;
      fit(field.current, most);
    },
  };
}

/** Enter sends, and with Shift breaks the line; or Enter breaks it, and with Ctrl sends. */
export function isSendKey(event: TextInputKeyPressEvent, enterSends: boolean): boolean {
  const { key, shiftKey, ctrlKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
  // The Enter that ends a composed word belongs to that word. Safari tells it by the code alone.
  if (key !== 'Enter' || isComposing || keyCode === 229 || !(enterSends ? !shiftKey : ctrlKey)) return false;
  event.preventDefault();
  return true;
}

/** A press takes no focus, so that the keyboard of a phone stays. */
export const keepFocusProps: object = {
  onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault(),
};
