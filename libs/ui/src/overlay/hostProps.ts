import type { ReactNode } from 'react';

export type OverlayHostProps = { children?: ReactNode };

export type OverlayPortalProps = {
  /**
   * Where to render: over the current screen, over the whole app, or (`aboveAllLayers`) over all sheets and modals,
   * too.
   */
  to: 'screen' | 'app' | 'aboveAllLayers';
  children: ReactNode;
};
