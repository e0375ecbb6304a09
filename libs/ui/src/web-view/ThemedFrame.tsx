import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTimeoutWhile } from '../overlay/useTimeoutWhile';
import frameAddress from './frame.html?url';
import { LoadingOverlay } from './LoadingOverlay';
import { parseHeight } from './pageHeight';
import { MESSAGE_SOURCE } from './themedDocument';
import type { WebViewProps } from './webViewProps';

type Props = Pick<WebViewProps, 'onTitle' | 'onLoadCompleted'> & {
  /** The frame loads while the document is on its way. */
  page: string | undefined;
  colorScheme: string;
  onHeight: (height: number) => void;
  /** Runs when there is no frame to show the page in. */
  onFail: () => void;
};

/** How long the empty frame may take to accept a page. */
const PATIENCE = 5000;

/**
 * Shows a themed document apart from the app: without its origin, and heard only for height, title and headings. The
 * frame has an address of its own because any other kind would be under the app's security policy, where the
 * document's scripts don't run.
 */
export function ThemedFrame({ page, colorScheme, onHeight, onTitle, onLoadCompleted, onFail }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const isReduced = useReducedMotion();
  const frame = useRef<HTMLIFrameElement>(null);
  const measured = useRef<number>(undefined);
  const isLoaded = useRef(false);
  const [isReady, setReady] = useState(false);
  const [hasAccepted, setAccepted] = useState(false);
  // Known as soon as the page can be read.
  const [title, setTitle] = useState<string>();

  function scrollTo(top: number) {
    if (!frame.current) return;
    frame.current.style.scrollMarginTop = `${-top}px`;
    frame.current.scrollIntoView({ behavior: isReduced ? 'auto' : 'smooth' });
  }

  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || data?.source !== MESSAGE_SOURCE) return;
    setAccepted(true);
    if (typeof data.title === 'string') setTitle(data.title);
    const top = parseHeight(data.top);
    if (top !== undefined) scrollTo(top);
    measured.current = parseHeight(data.height) ?? measured.current;
    // Until all pictures are there, what stands below keeps its place.
    const hasArrived = data.isLoaded === true && !isLoaded.current;
    isLoaded.current ||= hasArrived;
    if (isLoaded.current && measured.current !== undefined) onHeight(measured.current);
    if (!hasArrived) return;
    onTitle?.(String(data.title ?? ''));
    onLoadCompleted?.();
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  const canShow = isReady && page !== undefined;
  useEffect(() => {
    // Only "*" reaches a page without an origin.
    if (canShow) frame.current?.contentWindow?.postMessage(page, '*');
  }, [canShow, page]);
  useTimeoutWhile(canShow && !hasAccepted, PATIENCE, onFail);

  return (
    <>
      <iframe
        ref={frame}
        title={title || t('LOADING')}
        src={frameAddress}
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
        onLoad={() => setReady(true)}
      />
      {title === undefined && <LoadingOverlay />}
    </>
  );
}
