import { type ComponentType, lazy, Suspense } from 'react';

let Panel: ComponentType | undefined;
// Written out: the bundler folds this constant and leaves the panel out of all other builds.
if (process.env.EXPO_PUBLIC_FLAVOUR === 'development')
  Panel = lazy(async () => ({
    default: (await import('@tanstack/react-query-devtools')).ReactQueryDevtools,
  }));

/** Shows developers what the cache holds. Closed at first. */
export const DevPanel = () => Panel && <Suspense fallback={null}>{<Panel />}</Suspense>;
