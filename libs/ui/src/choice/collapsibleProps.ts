import type { ReactNode } from 'react';

export type CollapsibleProps = {
  isOpen: boolean;
  /** Built at the first opening and kept from then on. */
  children: () => ReactNode;
};
