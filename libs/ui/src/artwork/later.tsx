import { type ComponentType, lazy, Suspense } from 'react';

const RETRY_AFTER = 5000;

const persist = <Answer,>(load: () => Promise<Answer>): Promise<Answer> =>
  load().catch(() => new Promise((again) => setTimeout(again, RETRY_AFTER)).then(() => persist(load)));

/**
 * The shapes of a large picture, loaded when it is first shown. The canvas around them keeps their place,
 * and without a connection it stays empty until there is one.
 */
export function later(load: () => Promise<{ default: ComponentType }>) {
  const Shapes = lazy(() => persist(load));
  return () => (
    <Suspense fallback={null}>
      <Shapes />
    </Suspense>
  );
}
