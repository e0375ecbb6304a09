import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useEffect, useRef, useState } from 'react';

/** The menu of one bubble. Its sheet renders only while `selected`: a long chat has hundreds of bubbles. */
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
