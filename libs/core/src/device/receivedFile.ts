export type ReceivedFile = {
  /** Where it lies: a local address on phones, a "data:" address in browsers. */
  uri: string;
  mimeType: string;
  /** In bytes. */
  size: number;
};
