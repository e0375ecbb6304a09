import { resizeImage } from '@mirvela/ui/src/media/resizeImage';

/** The address of a product's picture, in the width in which its page shows it. */
export const getProductImageUrl = (url: string) => resizeImage(url, { width: 600 });
