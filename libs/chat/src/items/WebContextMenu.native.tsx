import type { WebContextMenuProps } from './bubbleProps';

/** Phones know a long press alone. */
export const WebContextMenu = ({ children }: WebContextMenuProps) => children;
