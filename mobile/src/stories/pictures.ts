/** The widths in which the pictures of slides are asked for: to look at, and to stand in until that has come. */
export const PICTURE = 900;
export const THUMBNAIL = 40;
