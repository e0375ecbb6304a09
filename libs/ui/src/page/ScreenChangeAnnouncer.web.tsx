import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScreenReaderAnnouncement } from '../basics/ScreenReaderAnnouncement';
import type { ScreenChangeAnnouncerProps } from './screenChangeAnnouncerProps';

/** What focuses a field of its own has done so by then, and a screen reader knows the announcement's place. */
const DELAY = 100;

/** A screen reader tells by itself what the browser has loaded. */
let isFirst = true;

/** The focus stays behind with what opened the screen. */
const isFree = ({ activeElement, body } = document) =>
  !activeElement || activeElement === body || activeElement.closest('[aria-hidden="true"]') !== null;

/** Tells a screen reader that a screen has opened: its heading takes the focus. One without a heading says its title. */
export function ScreenChangeAnnouncer({ page, isLoading }: ScreenChangeAnnouncerProps) {
  const isTold = useRef(false);
  const [title, setTitle] = useState('');
  const isInFront = useIsScreenFocused();
  const arrive = useEffectEvent(() => {
    isTold.current ||= isFirst || !isFree();
    // Also when she has gone on by then.
    isFirst = false;
    if (isTold.current || !isInFront()) return;
    const element = page.current as unknown as HTMLElement | null;
    const heading = element?.querySelector<HTMLElement>('header :is(h1, h2, h3), h1');
    if (!heading) return setTitle(document.title);
    isTold.current = true;
    heading.tabIndex = -1;
    heading.style.outline = 'none';
    heading.focus({ preventScroll: true });
  });
  useEffect(() => {
    const arriving = setTimeout(() => arrive(), DELAY);
    return () => clearTimeout(arriving);
    // A product's name comes with the product.
  }, [isLoading]);
  return <ScreenReaderAnnouncement text={title} />;
}
