import type { WebContextMenuProps } from './menuProps';

/** Phones know a long press alone. */
export const WebContextMenu = ({ children }: WebContextMenuProps) => children;
