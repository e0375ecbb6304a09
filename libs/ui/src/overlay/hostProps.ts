import type { ReactNode } from 'react';

export type HostProps = { children?: ReactNode };

export type TeleportProps = {
  /** Where to render: over the current screen, over the whole app, or (`top`) over all sheets and modals, too. */
  to: 'screen' | 'app' | 'top';
  children: ReactNode;
};
