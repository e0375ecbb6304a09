import { loadWithRetry } from '@mirvela/core';
import { type ComponentProps, lazy, Suspense } from 'react';
import type { RichTextRenderer } from './RichTextRenderer';

const LazyRichTextRenderer = lazy(async () => {
  const { RichTextRenderer } = await loadWithRetry(() => import('./RichTextRenderer'));
  return { default: RichTextRenderer };
});

/** Loads the code of `RichTextRenderer` when it is first needed, because many screens contain no rich text. */
export const RichText = (props: ComponentProps<typeof RichTextRenderer>) => (
  <Suspense fallback={null}>
    <LazyRichTextRenderer {...props} />
  </Suspense>
);
