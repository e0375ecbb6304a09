import type { Drawings } from './drawing';
import type { Group } from './names';

type Loaders = { [Each in Group]: () => Promise<{ drawings: Drawings<Each> }> };

export const loaders: Loaders = {
  controls: () => import('./drawings/controls'),
  tabs: () => import('./drawings/tabs'),
  actions: () => import('./drawings/actions'),
  notices: () => import('./drawings/notices'),
  messages: () => import('./drawings/messages'),
  people: () => import('./drawings/people'),
  shop: () => import('./drawings/shop'),
  ratings: () => import('./drawings/ratings'),
  cycle: () => import('./drawings/cycle'),
  bleeding: () => import('./drawings/bleeding'),
  symptoms: () => import('./drawings/symptoms'),
  medicine: () => import('./drawings/medicine'),
  topics: () => import('./drawings/topics'),
  brands: () => import('./drawings/brands'),
};
