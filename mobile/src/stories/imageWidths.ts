export const SLIDE_IMAGE_WIDTH = 900;
/** The thumbnail of a slide is shown, enlarged, until the picture of the slide has loaded. */
export const THUMBNAIL_WIDTH = 40;
