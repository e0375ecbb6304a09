/*
 * Maps a page key to a function that imports the page's module, so an import starts when its
 * loader is called and not when this map is read. The type requires a default export that is a
 * component without required props.
 */
import type { ComponentType } from 'react';

type DemoPageLoader = () => Promise<{ default: ComponentType }>;

/** The keys are the last segment of the URL /kit/<page>. */
export const demoPages: Record<string, DemoPageLoader> = {
  artwork: () => import('./artwork'),
  basics: () => import('./basics'),
  day: () => import('./day'),
  healthCheck: () => import('./healthCheck'),
  inputs: () => import('./inputs'),
  lists: () => import('./lists'),
  overlays: () => import('./overlays'),
  pictures: () => import('./pictures'),
  rating: () => import('./rating'),
  requests: () => import('./requests'),
  specialist: () => import('./specialist'),
  speed: () => import('./speed'),
  symptomRow: () => import('./symptomRow'),
  telemetry: () => import('./telemetry'),
  texts: () => import('./texts'),
  update: () => import('./update'),
};
