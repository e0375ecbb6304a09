import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { ChatPageFrameProps } from './chatPageFrameProps';

/**
 * Loads the chat page from a `data:` URL, so that the page has no origin and can't read the app's data. The page
 * contains a frame of the chat service. That frame needs its own origin, which `allow-same-origin` preserves. Don't use
 * `srcdoc`: together with `allow-same-origin`, it would let the page read the app's data.
 */
export function ChatPageFrame({ ref, html, title, onMessage }: ChatPageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(
    ref,
    // A page without an origin receives messages only if the target origin is "*".
    () => ({ run: (command) => frame.current?.contentWindow?.postMessage(command, '*') }),
    [],
  );

  const handleMessage = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => handleMessage(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  return (
    <iframe
      ref={frame}
      title={title}
      src={`data:text/html;charset=utf-8,${encodeURIComponent(html)}`}
      sandbox="allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-same-origin"
      style={{ width: '100%', height: '100%', display: 'block', border: 0 }}
    />
  );
}
