import type { ReactNode } from 'react';

export type HostProps = { children?: ReactNode };

export type TeleportProps = {
  /** "top" lies above all layers of the app. */
  to: 'screen' | 'app' | 'top';
  children: ReactNode;
};
