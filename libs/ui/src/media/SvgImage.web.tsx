import { useState } from 'react';
import { fillStyle } from './FillImage.web';
import type { SvgImageProps } from './imageProps';

/** An outside file is shown as a picture, so that nothing in it runs. */
export function SvgImage({ uri, color, alt = '' }: SvgImageProps) {
  const [missing, setMissing] = useState<string>();
  if (!color)
    return (
      <img
        loading="lazy"
        draggable={false}
        alt={alt}
        src={uri}
        // A browser would draw a broken picture in its place.
        onError={() => setMissing(uri)}
        style={{ ...fillStyle, objectFit: 'contain', opacity: missing === uri ? 0 : 1 }}
      />
    );
  const mask = `url(${JSON.stringify(uri)}) center / contain no-repeat`;
  const name = alt ? { role: 'img', 'aria-label': alt } : { 'aria-hidden': true };
  return <div {...name} style={{ ...fillStyle, backgroundColor: color, mask, WebkitMask: mask }} />;
}
