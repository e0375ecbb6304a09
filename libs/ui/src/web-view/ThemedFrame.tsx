import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useEnd } from '../overlay/useEnd';
import { Cover } from './Cover';
import { heightIn } from './pageHeight';
import { MESSAGE_SOURCE } from './themedDocument';
import type { WebViewProps } from './webViewProps';

type Props = Pick<WebViewProps, 'onTitle' | 'onLoadCompleted'> & {
  page: string;
  colorScheme: string;
  onHeight: (height: number) => void;
};

/** The page's last word may come just after its load event. */
const LAST_WORD = 50;

/** Shows a themed document apart from the app: without its origin, heard only where it tells height and title. */
export function ThemedFrame({ page, colorScheme, onHeight, onTitle, onLoadCompleted }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const frame = useRef<HTMLIFrameElement>(null);
  const measured = useRef<number>(undefined);
  const isLoaded = useRef(false);
  const [hasArrived, setHasArrived] = useState(false);
  // Known as soon as the page can be read.
  const [title, setTitle] = useState<string>();

  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || data?.source !== MESSAGE_SOURCE) return;
    if (typeof data.title === 'string') setTitle(data.title);
    const height = heightIn(data.height);
    if (height === undefined) return;
    measured.current = height;
    if (isLoaded.current) onHeight(height);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  // Until all pictures are there, what stands below keeps its place.
  useEnd(hasArrived, LAST_WORD, () => {
    isLoaded.current = true;
    if (measured.current !== undefined) onHeight(measured.current);
    onTitle?.(title ?? '');
    onLoadCompleted?.();
  });

  return (
    <>
      <iframe
        ref={frame}
        title={title || t('LOADING')}
        srcDoc={page}
        sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
        // In another scheme than its page's a frame has a ground of its own.
        style={{
          width: '100%',
          height: '100%',
          display: 'block',
          border: 0,
          colorScheme,
          opacity: title === undefined ? 0 : 1,
        }}
        onLoad={() => setHasArrived(true)}
      />
      {title === undefined && <Cover />}
    </>
  );
}
