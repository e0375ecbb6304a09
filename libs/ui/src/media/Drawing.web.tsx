import { useState } from 'react';
import { fill } from './Fill.web';
import type { DrawingProps } from './imageProps';

/** An outside file is shown as a picture, so that nothing in it runs. */
export function Drawing({ uri, color, alt = '' }: DrawingProps) {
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
        style={{ ...fill, objectFit: 'contain', opacity: missing === uri ? 0 : 1 }}
      />
    );
  const mask = `url(${JSON.stringify(uri)}) center / contain no-repeat`;
  const name = alt ? { role: 'img', 'aria-label': alt } : { 'aria-hidden': true };
  return <div {...name} style={{ ...fill, backgroundColor: color, mask, WebkitMask: mask }} />;
}
