import { useState } from 'react';
import { fillStyle } from './BaseImage.web';
import type { SvgImageProps } from './imageProps';

/** The file is never inserted into the page as SVG elements, because it can contain scripts. Images can't run them. */
export function SvgImage({ uri, color, alt = '' }: SvgImageProps) {
  const [hasFailed, setHasFailed] = useState(false);
  if (!color)
    return (
      <img
        loading="lazy"
        draggable={false}
        alt={alt}
        src={uri}
        // Hide an image that fails to load. Otherwise the browser shows its icon for a broken image.
        onError={() => setHasFailed(true)}
        style={{ ...fillStyle, objectFit: 'contain', opacity: hasFailed ? 0 : 1 }}
      />
    );
  const mask = `url(${JSON.stringify(uri)}) center / contain no-repeat`;
  const accessibilityProps = alt ? { role: 'img', 'aria-label': alt } : { 'aria-hidden': true };
  return (
    <div {...accessibilityProps} style={{ ...fillStyle, backgroundColor: color, mask, WebkitMask: mask }} />
  );
}
