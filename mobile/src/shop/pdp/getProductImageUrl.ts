import { resizeImage } from '@mirvela/ui/src/media/resizeImage';

/**
 * Returns the URL of a product's picture in the width that its page needs. Use it for preloading, too: a URL with
 * another width would load the picture twice.
 */
export const getProductImageUrl = (url: string) => resizeImage(url, { width: 600 });
