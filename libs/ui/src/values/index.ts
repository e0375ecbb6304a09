export { Avatar } from './Avatar';
export { AvatarSelector } from './AvatarSelector';
export { Chart } from './Chart';
export { PercentageBar } from './PercentageBar';
export { Price } from './Price';
export { ProgressBar } from './ProgressBar';
export { Rating } from './Rating';
export { RatingSelector } from './RatingSelector';
