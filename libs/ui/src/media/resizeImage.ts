/** `ratio` is width divided by height. */
export type ImageSize = { width?: number; height?: number; ratio?: number };

type Parameters = { width?: number; height?: number };

function parametersOf(size: ImageSize): Parameters {
  // A field counts once it is mentioned: one without a value leaves no rule that fits.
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

/** Asks the image server for a picture of this size. Moving pictures come only as they are. */
export function resizeImage(url: string | null | undefined, size: ImageSize = {}): string {
  // Servers have sent numbers.
  const address = String(url ?? '');
  if (/\.gif\s*$/i.test(address)) return address;
  const wanted = Object.entries(parametersOf(size)).filter(([, value]) => Number.isFinite(value));
  if (!wanted.length) return address;
  const [, path = '', query = '', fragment = ''] = /^([^?#]*)\??([^#]*)(.*)$/s.exec(address) ?? [];
  const kept = query
    .split('&')
    .filter((part) => part && !wanted.some(([name]) => part.split('=')[0] === name));
  return `${path}?${[...kept, ...wanted.map((pair) => pair.join('='))].join('&')}${fragment}`;
}
