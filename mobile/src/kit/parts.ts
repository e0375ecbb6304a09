import type { ComponentType } from 'react';

type Part = () => Promise<{ default: ComponentType }>;

/** The parts of the kit page, /kit/<part>, a line each. */
export const parts: Record<string, Part> = {
  artwork: () => import('./artwork'),
  basics: () => import('./basics'),
  day: () => import('./day'),
  ground: () => import('./ground'),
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
