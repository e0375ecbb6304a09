declare module 'upng-js' {
  type Png = { width: number; height: number };
  const UPNG: { decode: (file: ArrayBuffer) => Png; toRGBA8: (picture: Png) => ArrayBuffer[] };
  export default UPNG;
}
