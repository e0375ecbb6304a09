import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useEffect, useRef, useState } from 'react';

/**
 * Opens and closes the menu of a message. Render the sheet only while `selected` is true, that is while the menu is
 * open, because a long chat has hundreds of messages.
 */
export function useChatItemMenu() {
  const sheetRef = useRef<BottomSheetHandle>(null);
  const [isMenuOpen, setMenuOpen] = useState(false);
  useEffect(() => {
    if (isMenuOpen) sheetRef.current?.present();
  }, [isMenuOpen]);
  return {
    sheetRef,
    selected: isMenuOpen,
    openMenu: () => setMenuOpen(true),
    onMenuDismiss: () => setMenuOpen(false),
  };
}
