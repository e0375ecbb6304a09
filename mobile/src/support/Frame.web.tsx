import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { FrameProps } from './frameProps';

/**
 * As a "data:" address the page has no origin and reads nothing of the app, while the service's own frame within it
 * keeps its real one. A `srcdoc` would share the app's origin or take the service's away.
 */
export function Frame({ ref, page, title, onMessage }: FrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(
    ref,
    // Only "*" reaches a page without an origin.
    () => ({ run: (command) => frame.current?.contentWindow?.postMessage(command, '*') }),
    [],
  );

  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  return (
    <iframe
      ref={frame}
      title={title}
      src={`data:text/html;charset=utf-8,${encodeURIComponent(page)}`}
      sandbox="allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-same-origin"
      style={{ width: '100%', height: '100%', display: 'block', border: 0 }}
    />
  );
}
