export { Image } from './Image';
export { ImageLoadingType, type ImageProps, type ImageSource } from './imageProps';
export { type ImageSize, resizeImage } from './resizeImage';
