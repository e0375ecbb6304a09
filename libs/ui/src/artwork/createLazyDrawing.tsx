import { lazy, Suspense } from 'react';

const RETRY_DELAY_MS = 5000;

type Shapes = typeof import('./shapes/all');

// All pictures are imported from one file. If each were imported separately, the bundler would move their shared code
// into the files that the app loads at its start.
const loadShapes = (): Promise<Shapes> =>
  import('./shapes/all').catch(() =>
    new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS)).then(loadShapes),
  );

/**
 * Creates a component that draws a large picture inside an `<Svg>`. All drawings are downloaded when the first one is
 * shown. If the device is offline, the picture stays empty and the download is retried.
 */
export function createLazyDrawing(name: keyof Shapes) {
  const Picture = lazy(() => loadShapes().then((shapes) => ({ default: shapes[name] })));
  return () => (
    <Suspense fallback={null}>
      <Picture />
    </Suspense>
  );
}
