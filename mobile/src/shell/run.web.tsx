import { startFocusRecovery } from '@mirvela/ui/src/basics/focusRecovery';
import type { ComponentType } from 'react';
import { createRoot } from 'react-dom/client';

export function run(Root: ComponentType) {
  startFocusRecovery();
  createRoot(document.getElementById('root') as HTMLElement).render(<Root />);
}
