export { mapServer } from './map.ts';
