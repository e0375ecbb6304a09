import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTimeoutWhile } from '../overlay/useTimeoutWhile';
import emptyFrameUrl from './frame.html?url';
import { LoadingOverlay } from './LoadingOverlay';
import { parsePixels } from './pageHeight';
import { MESSAGE_SOURCE } from './themedDocument';
import type { WebViewProps } from './webViewProps';

type Props = Pick<WebViewProps, 'onTitle' | 'onLoadCompleted'> & {
  /** Undefined while the HTML is being fetched. The empty frame loads at the same time. */
  htmlWithThemeColors: string | undefined;
  colorScheme: string;
  onHeightChange: (height: number) => void;
  /** Called if the frame doesn't receive the HTML in time, for example because `frame.html` couldn't be loaded. */
  onLoadTimeout: () => void;
};

/** Time that the frame has to confirm that it received the page's HTML. */
const HTML_CONFIRMATION_TIMEOUT_MS = 5000;

/**
 * Shows HTML from the server in a sandboxed frame, so that its scripts can't access the app's data. They can only
 * report their page's height and title, and request scrolling. The frame loads `frame.html` instead of using `srcdoc`,
 * because a `srcdoc` frame inherits the app's content security policy, which blocks the page's scripts.
 */
export function ServerHtmlFrame({
  htmlWithThemeColors,
  colorScheme,
  onHeightChange,
  onTitle,
  onLoadCompleted,
  onLoadTimeout,
}: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const prefersReducedMotion = useReducedMotion();
  const frameRef = useRef<HTMLIFrameElement>(null);
  const pageHeightRef = useRef<number>(undefined);
  const isLoadedRef = useRef(false);
  const [isFrameReady, setFrameReady] = useState(false);
  const [hasFrameReceivedHtml, setFrameReceivedHtml] = useState(false);
  // Undefined until the page has sent its first message. After that, its content can be shown.
  const [pageTitle, setPageTitle] = useState<string>();

  // The frame itself doesn't scroll, so scroll the app to a position inside the frame.
  function scrollTo(top: number) {
    if (!frameRef.current) return;
    frameRef.current.style.scrollMarginTop = `${-top}px`;
    frameRef.current.scrollIntoView({ behavior: prefersReducedMotion ? 'auto' : 'smooth' });
  }

  const handleMessage = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source !== frameRef.current?.contentWindow || data?.source !== MESSAGE_SOURCE) return;
    setFrameReceivedHtml(true);
    if (typeof data.title === 'string') setPageTitle(data.title);
    const headingTop = parsePixels(data.top);
    if (headingTop !== undefined) scrollTo(headingTop);
    pageHeightRef.current = parsePixels(data.height) ?? pageHeightRef.current;
    // Don't resize the frame before all images have loaded. Otherwise the content below it would jump several times.
    const hasJustLoaded = data.isLoaded === true && !isLoadedRef.current;
    isLoadedRef.current ||= hasJustLoaded;
    if (isLoadedRef.current && pageHeightRef.current !== undefined) onHeightChange(pageHeightRef.current);
    if (!hasJustLoaded) return;
    onTitle?.(String(data.title ?? ''));
    onLoadCompleted?.();
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => handleMessage(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  const canSendHtml = isFrameReady && htmlWithThemeColors !== undefined;
  useEffect(() => {
    // A sandboxed frame has no origin, so it only receives messages for the target origin "*".
    if (canSendHtml) frameRef.current?.contentWindow?.postMessage(htmlWithThemeColors, '*');
  }, [canSendHtml, htmlWithThemeColors]);
  useTimeoutWhile(canSendHtml && !hasFrameReceivedHtml, HTML_CONFIRMATION_TIMEOUT_MS, onLoadTimeout);

  return (
    <>
      <iframe
        ref={frameRef}
        title={pageTitle || t('LOADING')}
        src={emptyFrameUrl}
        sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
        // `colorScheme` must match the page's own. Otherwise browsers paint an opaque background behind the page.
        style={{
          width: '100%',
          height: '100%',
          display: 'block',
          border: 0,
          colorScheme,
          opacity: pageTitle === undefined ? 0 : 1,
        }}
        onLoad={() => setFrameReady(true)}
      />
      {pageTitle === undefined && <LoadingOverlay />}
    </>
  );
}
