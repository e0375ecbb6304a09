export { Avatar } from './Avatar';
export { ProgressBar } from './ProgressBar';
