import type { IconSet } from './iconTypes';
import type { IconGroup } from './names';

type Loaders = { [Group in IconGroup]: () => Promise<{ drawings: IconSet<Group> }> };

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
