import { enableLinkUrls } from '@mirvela/core';
import { startFocusRecovery } from '@mirvela/ui/src/basics/focusRecovery';
import { startScrollFallback } from '@mirvela/ui/src/basics/scrollFallback';
import type { ComponentType } from 'react';
import { createRoot } from 'react-dom/client';

export function run(Root: ComponentType) {
  enableLinkUrls();
  startFocusRecovery();
  startScrollFallback();
  createRoot(document.getElementById('root') as HTMLElement).render(<Root />);
}
