import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { type ComponentType, lazy, Suspense } from 'react';

let Panel: ComponentType | undefined;
// Compare with `process.env` directly. The bundler can then remove the panel from all other builds.
if (process.env.EXPO_PUBLIC_FLAVOUR === 'development')
  Panel = lazy(async () => {
    const { ReactQueryDevtools } = await import('@tanstack/react-query-devtools');
    // The button that opens the panel is in a corner of the window. Hide it if the window has no space beside the app,
    // because it would cover controls of the app.
    const buttonSpace = 64;
    const styles = `@media (width < ${MAX_CONTAINER_WIDTH + 2 * buttonSpace}px) {
      .tsqd-parent-container .tsqd-open-btn-container { display: none }
    }`;
    return {
      default: () => (
        <>
          <style>{styles}</style>
          <ReactQueryDevtools />
        </>
      ),
    };
  });

/** Shows the query cache in development builds. */
export const QueryCachePanel = () => Panel && <Suspense fallback={null}>{<Panel />}</Suspense>;
