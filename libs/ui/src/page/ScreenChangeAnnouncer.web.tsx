import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScreenReaderAnnouncement } from '../basics/ScreenReaderAnnouncement';
import { focusHeading } from './focusHeading';
import type { ScreenChangeAnnouncerProps } from './screenChangeAnnouncerProps';

/**
 * Time for a new screen to focus one of its fields: screen readers then read the field, and no announcement is needed.
 * They also need this time to notice the empty live region, otherwise they don't announce the text that it gets.
 */
const ANNOUNCEMENT_DELAY_MS = 100;

/** True until the first screen has opened. Screen readers announce a newly loaded web page themselves. */
let isFirstScreen = true;

/**
 * Whether no element of the new screen has the focus. After navigation, the focus often stays on a button of the
 * previous screen, which is now hidden.
 */
const isFocusOutsideScreen = ({ activeElement, body } = document) =>
  !activeElement || activeElement === body || activeElement.closest('[aria-hidden="true"]') !== null;

/**
 * Makes screen readers announce a new screen, by moving the focus to its heading. If the screen has no heading, the
 * document's title is announced.
 */
export function ScreenChangeAnnouncer({ pageRef, isLoading }: ScreenChangeAnnouncerProps) {
  const wasScreenAnnounced = useRef(false);
  const [title, setTitle] = useState('');
  const isScreenFocused = useIsScreenFocused();
  const announceScreen = useEffectEvent(() => {
    wasScreenAnnounced.current ||= isFirstScreen || !isFocusOutsideScreen();
    // Set this before the check below: the user may have left the first screen already.
    isFirstScreen = false;
    if (wasScreenAnnounced.current || !isScreenFocused()) return;
    const element = pageRef.current as unknown as HTMLElement | null;
    const heading = element?.querySelector<HTMLElement>('header :is(h1, h2, h3), h1');
    if (!heading) return setTitle(document.title);
    wasScreenAnnounced.current = true;
    focusHeading(heading);
  });
  useEffect(() => {
    const timer = setTimeout(() => announceScreen(), ANNOUNCEMENT_DELAY_MS);
    return () => clearTimeout(timer);
    // Some headings, such as a product's name, only appear after loading. So try again when `isLoading` changes.
  }, [isLoading]);
  return <ScreenReaderAnnouncement text={title} />;
}
