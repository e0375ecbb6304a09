import type { ReactNode } from 'react';

/** The texts and the menu of a message, for screen readers. */
export type MessageAccessibilityInfo = {
  author: string;
  /** The text of the message. Undefined for files. */
  text?: string;
  /** The text or file name of the quoted message. */
  quotedText?: string;
  time: string;
  menu: { label: string; open: () => void };
};

export type WebContextMenuProps = {
  onOpen: () => void;
  enabled?: boolean;
  isMenuOpen?: boolean;
  children: ReactNode;
};
