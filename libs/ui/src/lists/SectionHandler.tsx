import type { ReactNode } from 'react';
import { View } from 'react-native';

type Props<Id> = {
  id: Id;
  /** Hears where the section lies within what holds it, and how high it is. */
  register: (id: Id, y: number, height: number) => void;
  children?: ReactNode;
};

/** A part of a long page that can be found again. */
export const SectionHandler = <Id extends string | number>({ id, register, children }: Props<Id>) => (
  <View onLayout={({ nativeEvent: { layout } }) => register(id, layout.y, layout.height)}>{children}</View>
);
