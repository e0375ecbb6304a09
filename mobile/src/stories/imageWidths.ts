/** The widths in which the pictures of slides are asked for: to look at, and to stand in until that has come. */
export const SLIDE_IMAGE_WIDTH = 900;
export const THUMBNAIL_WIDTH = 40;
