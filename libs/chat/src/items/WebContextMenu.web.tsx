import type { KeyboardEvent } from 'react';
import type { WebContextMenuProps } from './bubbleProps';

const isMenuKey = ({ key, shiftKey }: KeyboardEvent) => key === 'ContextMenu' || (key === 'F10' && shiftKey);

/** Opens the menu of a message instead of the browser's context menu, on a right click or with the menu key. */
export function WebContextMenu({
  onOpen,
  enabled = true,
  isMenuOpen = false,
  children,
}: WebContextMenuProps) {
  const openMenu = (event: { preventDefault: () => void }) => {
    if (!enabled) return;
    event.preventDefault();
    onOpen();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only handles events that bubble up from the message
    <div
      style={{ display: 'contents' }}
      onContextMenu={openMenu}
      // After a long press has opened the menu, lifting the finger would cause a click. That click would be outside the
      // menu and close it.
      onTouchEnd={(event) => {
        if (isMenuOpen) event.preventDefault();
      }}
      // Handle the menu key in the capture phase, before the key handlers of the message.
      onKeyDownCapture={(event) => {
        if (isMenuKey(event)) openMenu(event);
      }}
    >
      {children}
    </div>
  );
}
