import type { ReactNode, RefObject } from 'react';
import type { View } from 'react-native';

export type OnTop = {
  layer: RefObject<View | null>;
  /** The screen's own layers lie beneath those of the app. */
  isOfScreen: boolean;
  /** False on its way out. */
  shown: boolean;
  /** The back button and the Escape key, while no other layer lies above. */
  onBack: () => void;
};

export type MovementProps = {
  /** In its place, or away. */
  shown: boolean;
  /** Where it comes from and goes to. */
  away: Away;
  duration?: number;
  style?: object;
  children?: ReactNode;
};

export type Away = { opacity?: number; translateY?: number | `${number}%`; scale?: number };

/** How long sheets and modals take to come and to go. */
export const MOVEMENT = 220;
