export { AdaptiveText } from './AdaptiveText';
export { Carousel } from './Carousel';
export { Chips } from './Chips';
export { Image } from './Image';
export { ImageLoadingType, type ImageProps, type ImageSource } from './imageProps';
export { type ImageSize, resizeImage } from './resizeImage';
export { MAX_PAN_POINTERS, MAX_SCALE, ZoomableImage } from './ZoomableImage';
