export { articles } from './articles.ts';
