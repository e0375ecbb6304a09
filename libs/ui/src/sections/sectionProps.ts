import type { ReactNode } from 'react';

export type SectionProps<Id> = {
  id: Id;
  /** Hears where the section lies within what holds it, and how high it is. */
  register: (id: Id, y: number, height: number) => void;
  children?: ReactNode;
};
