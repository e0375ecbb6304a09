export { bannersAndPages } from './bannersAndPages.ts';
