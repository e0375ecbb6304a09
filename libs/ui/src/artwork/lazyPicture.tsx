import { lazy, Suspense } from 'react';

const RETRY_AFTER = 5000;

type Shapes = typeof import('./shapes/all');

// One file for all: what two files on demand share would move into the first load.
const load = (): Promise<Shapes> =>
  import('./shapes/all').catch(() => new Promise((again) => setTimeout(again, RETRY_AFTER)).then(load));

/**
 * The shapes of a large picture, loaded when one is first shown. The canvas around them keeps their place,
 * and without a connection it stays empty until there is one.
 */
export function lazyPicture(name: keyof Shapes) {
  const Picture = lazy(() => load().then((shapes) => ({ default: shapes[name] })));
  return () => (
    <Suspense fallback={null}>
      <Picture />
    </Suspense>
  );
}
