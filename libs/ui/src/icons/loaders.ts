import type { Drawings } from './drawing';
import type { Group } from './names';

type Loaders = { [Each in Group]: () => Promise<{ drawings: Drawings<Each> }> };

export const loaders: Loaders = {
  tabs: () => import('./drawings/tabs'),
  navigation: () => import('./drawings/navigation'),
  editing: () => import('./drawings/editing'),
  notices: () => import('./drawings/notices'),
  messages: () => import('./drawings/messages'),
  people: () => import('./drawings/people'),
  shop: () => import('./drawings/shop'),
  ratings: () => import('./drawings/ratings'),
  cycle: () => import('./drawings/cycle'),
  medicine: () => import('./drawings/medicine'),
  symptoms: () => import('./drawings/symptoms'),
  topics: () => import('./drawings/topics'),
  brands: () => import('./drawings/brands'),
};
