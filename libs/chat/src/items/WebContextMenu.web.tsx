import type { KeyboardEvent } from 'react';
import type { WebContextMenuProps } from './menuProps';

const isMenuKey = ({ key, shiftKey }: KeyboardEvent) => key === 'ContextMenu' || (key === 'F10' && shiftKey);

/** Enter belongs to what the bubble holds, unless the bubble itself has the focus. */
const isOwnKey = ({ key, target, currentTarget }: KeyboardEvent) =>
  (key === 'Enter' || key === ' ') && target === currentTarget.firstElementChild;

/** Opens a bubble's own menu with a right click and from the keyboard, in place of the browser's. */
export function WebContextMenu({ onOpen, enabled = true, isOpen = false, children }: WebContextMenuProps) {
  const open = (event: { preventDefault: () => void }) => {
    if (!enabled) return;
    event.preventDefault();
    onOpen();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what reaches it from the bubble
    <div
      style={{ display: 'contents' }}
      onContextMenu={open}
      // The finger that opened it lifts. A click would follow, beside the menu, and close it.
      onTouchEnd={(event) => {
        if (isOpen) event.preventDefault();
      }}
      // Before the bubble, which keeps the keys that press it to itself.
      onKeyDownCapture={(event) => {
        if (isMenuKey(event) || isOwnKey(event)) open(event);
      }}
    >
      {children}
    </div>
  );
}
