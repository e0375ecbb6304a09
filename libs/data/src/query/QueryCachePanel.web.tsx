import { type ComponentType, lazy, Suspense } from 'react';

let Panel: ComponentType | undefined;
// Compare with `process.env` directly. The bundler can then remove the panel from all other builds.
if (process.env.EXPO_PUBLIC_FLAVOUR === 'development')
  Panel = lazy(async () => ({
    default: (await import('@tanstack/react-query-devtools')).ReactQueryDevtools,
  }));

/** Shows the query cache in development builds. */
export const QueryCachePanel = () => Panel && <Suspense fallback={null}>{<Panel />}</Suspense>;
