import { loadWithRetry } from '@mirvela/core';
import { type ComponentProps, lazy, Suspense } from 'react';
import type { RichTextRenderer } from './RichTextRenderer';

const Renderer = lazy(async () => {
  const { RichTextRenderer } = await loadWithRetry(() => import('./RichTextRenderer'));
  return { default: RichTextRenderer };
});

/** A text of the shop's editors, whose drawing is fetched with the first one. */
export const RichText = (props: ComponentProps<typeof RichTextRenderer>) => (
  <Suspense fallback={null}>
    <Renderer {...props} />
  </Suspense>
);
