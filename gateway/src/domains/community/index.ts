export { communityComments } from './comments.ts';
export { community } from './community.ts';
