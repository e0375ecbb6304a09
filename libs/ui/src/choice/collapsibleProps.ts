import type { ReactNode } from 'react';

export type CollapsibleProps = {
  isOpen: boolean;
  /** Called when it opens for the first time. After closing, the children stay mounted and keep their state. */
  children: () => ReactNode;
};
