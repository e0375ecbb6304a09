const DEFAULT_SIZE = { width: 600, height: 400 };
const DEFAULT_SVG_SIZE = { width: 64, height: 64 };

/** Splits "sara-300x300.png" into the name of the picture, its size and whether it is an SVG. */
export function parseFileName(fileName: string) {
  const [, nameAndSize = '', extension] = /^(.*?)(?:\.(\w+))?$/s.exec(fileName) ?? [];
  const [, name = '', width, height] = /^(.*?)(?:-(\d+)x(\d+))?$/s.exec(nameAndSize) ?? [];
  const isSvg = extension === 'svg';
  const size = width && height ? { width: Number(width), height: Number(height) } : undefined;
  return { name, isSvg, size: size ?? (isSvg ? DEFAULT_SVG_SIZE : DEFAULT_SIZE) };
}
