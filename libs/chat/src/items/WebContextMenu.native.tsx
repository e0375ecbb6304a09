import type { WebContextMenuProps } from './bubbleProps';

/** Phones have no context menu: a long press on the message opens its menu. */
export const WebContextMenu = ({ children }: WebContextMenuProps) => children;
