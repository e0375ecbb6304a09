/*
 * Describes the props of a wrapper around content with a menu.
 */
import type { ReactNode } from 'react';

export type WebContextMenuProps = {
  onOpen: () => void;
  enabled?: boolean;
  /** The menu shows. */
  isOpen?: boolean;
  children: ReactNode;
};
