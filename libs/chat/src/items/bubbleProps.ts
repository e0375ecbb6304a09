import type { ReactNode } from 'react';

/** What a screen reader may tell of a bubble. */
export type BubbleDescription = {
  author: string;
  /** Absent for files. */
  text?: string;
  /** What it answers. */
  quoted?: string;
  time: string;
  menu: { label: string; open: () => void };
};

export type WebContextMenuProps = {
  onOpen: () => void;
  enabled?: boolean;
  /** The menu shows. */
  isOpen?: boolean;
  children: ReactNode;
};
