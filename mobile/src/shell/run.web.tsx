import { enableLinkUrls } from '@mirvela/core';
import { startDoubleClickFilter } from '@mirvela/ui/src/basics/doubleClickFilter';
import { startFocusRecovery } from '@mirvela/ui/src/basics/focusRecovery';
import { startHeldEnterFilter } from '@mirvela/ui/src/basics/heldEnterFilter';
import { startScrollFallback } from '@mirvela/ui/src/basics/scrollFallback';
import type { ComponentType } from 'react';
import { createRoot } from 'react-dom/client';

export function run(Root: ComponentType) {
  enableLinkUrls();
  startDoubleClickFilter();
  startHeldEnterFilter();
  startFocusRecovery();
  startScrollFallback();
  createRoot(document.getElementById('root') as HTMLElement).render(<Root />);
}
