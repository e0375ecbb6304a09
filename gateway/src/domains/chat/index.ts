export { chat } from './chat.ts';
export { chatFiles } from './files.ts';
