/** The width in which a product's pictures are asked for. */
export const PICTURE_WIDTH = 600;
