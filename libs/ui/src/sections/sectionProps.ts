import type { ReactNode } from 'react';

export type SectionProps<Id> = {
  id: Id;
  /** Called when the section has been measured, and again when its height or its position in its parent changes. */
  register: (id: Id, y: number, height: number) => void;
  children?: ReactNode;
};
