import type { ReactNode } from 'react';

export type SectionProps<Id> = {
  id: Id;
  /** Called with the section's position in its parent and its height, at first and after each change. */
  register: (id: Id, y: number, height: number) => void;
  children?: ReactNode;
};
