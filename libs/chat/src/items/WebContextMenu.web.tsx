import type { KeyboardEvent } from 'react';
import type { WebContextMenuProps } from './bubbleProps';

const isMenuKey = ({ key, shiftKey }: KeyboardEvent) => key === 'ContextMenu' || (key === 'F10' && shiftKey);

/** Opens a bubble's own menu with a right click and the keyboard's menu key, in place of the browser's. */
export function WebContextMenu({ onOpen, enabled = true, isOpen = false, children }: WebContextMenuProps) {
  const openMenu = (event: { preventDefault: () => void }) => {
    if (!enabled) return;
    event.preventDefault();
    onOpen();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what reaches it from the bubble
    <div
      style={{ display: 'contents' }}
      onContextMenu={openMenu}
      // The finger that opened it lifts. A click would follow, beside the menu, and close it.
      onTouchEnd={(event) => {
        if (isOpen) event.preventDefault();
      }}
      // Before the bubble, which keeps the keys that press it to itself.
      onKeyDownCapture={(event) => {
        if (isMenuKey(event)) openMenu(event);
      }}
    >
      {children}
    </div>
  );
}
