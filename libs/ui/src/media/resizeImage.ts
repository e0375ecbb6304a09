/** `ratio` is width divided by height. With one side and the ratio, the other side is calculated. */
export type ImageSize = { width?: number; height?: number; ratio?: number };

type SizeQueryParameters = { width?: number; height?: number };

function getSizeQueryParameters(size: ImageSize): SizeQueryParameters {
  // A field that is present but has no number, as in `{ width: 100, height: undefined }`, turns off resizing.
  if (Object.values(size).some((value) => typeof value !== 'number')) return {};
  const { width = 0, height = 0, ratio = 0 } = size;
  switch (Object.keys(size).sort().join()) {
    case 'height,width':
      return { width, height };
    case 'width':
      return { width };
    case 'height':
      return { height };
    case 'ratio,width':
      return { width, height: Math.round(width / ratio) };
    case 'height,ratio':
      return { width: Math.round(height * ratio), height };
    default:
      return {};
  }
}

/** Adds the size to the URL, so that the image server sends a smaller file. GIFs aren't resized. */
export function resizeImage(url: string | null | undefined, size: ImageSize = {}): string {
  // Servers sometimes send a number instead of a URL. Without `String`, the regular expressions below would fail.
  const imageUrl = String(url ?? '');
  if (/\.gif\s*$/i.test(imageUrl)) return imageUrl;
  const newParameters = Object.entries(getSizeQueryParameters(size)).filter(([, value]) =>
    Number.isFinite(value),
  );
  if (!newParameters.length) return imageUrl;
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)\??([^#]*)(.*)$/s.exec(imageUrl) ?? [];
  const otherParameters = query
    .split('&')
    .filter((parameter) => parameter && !newParameters.some(([name]) => parameter.split('=')[0] === name));
  return `${path}?${[...otherParameters, ...newParameters.map((entry) => entry.join('='))].join('&')}${fragment}`;
}
