export type ReceivedFile = {
  /** A file URI on phones, a "data:" URI in browsers. */
  uri: string;
  mimeType: string;
  /** In bytes. */
  size: number;
};
