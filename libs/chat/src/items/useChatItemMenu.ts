import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useEffect, useRef, useState } from 'react';

/**
 * Opens and closes the menu of a message. Render the sheet only while `selected` is true, because a long chat has
 * hundreds of messages.
 */
export function useChatItemMenu() {
  const sheetRef = useRef<BottomSheetHandle>(null);
  const [selected, setSelected] = useState(false);
  useEffect(() => {
    if (selected) sheetRef.current?.present();
  }, [selected]);
  return {
    sheetRef,
    selected,
    openMenu: () => setSelected(true),
    onMenuDismiss: () => setSelected(false),
  };
}
