import { keepFocus } from '@mirvela/ui/src/basics/focus';
import type { ComponentType } from 'react';
import { createRoot } from 'react-dom/client';

/** Draws the app into its page. */
export function run(Root: ComponentType) {
  keepFocus();
  createRoot(document.getElementById('root') as HTMLElement).render(<Root />);
}
