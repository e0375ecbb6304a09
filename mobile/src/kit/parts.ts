import type { ComponentType } from 'react';

type Part = () => Promise<{ default: ComponentType }>;

/** The parts of the kit page, /kit/<part>, a line each. */
export const parts: Record<string, Part> = {
  account: () => import('./account'),
  artwork: () => import('./artwork'),
  basics: () => import('./basics'),
  calendar: () => import('./calendar'),
  chat: () => import('./chat'),
  cycle: () => import('./cycle'),
  frame: () => import('./frame'),
  ground: () => import('./ground'),
  inputs: () => import('./inputs'),
  layout: () => import('./layout'),
  lists: () => import('./lists'),
  map: () => import('./map'),
  orders: () => import('./orders'),
  overlays: () => import('./overlays'),
  pictures: () => import('./pictures'),
  products: () => import('./products'),
  profile: () => import('./profile'),
  requests: () => import('./requests'),
  rings: () => import('./rings'),
  shop: () => import('./shop'),
  specialist: () => import('./specialist'),
  survey: () => import('./survey'),
  symptoms: () => import('./symptoms'),
  telemetry: () => import('./telemetry'),
  texts: () => import('./texts'),
};
