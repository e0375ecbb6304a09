import { useIsScreenFocused } from '@mirvela/navigation';
import { getLayersOverFocusedScreen } from '@mirvela/ui/src/overlay/layerStack';
import { useLayers } from '@mirvela/ui/src/overlay/layers';
import { focusHeading } from '@mirvela/ui/src/page/focusHeading';
import { useLayoutEffect, useRef } from 'react';

/**
 * Moves the focus to the screen's heading when other content has replaced the previous one. Otherwise screen readers
 * would start again at the top of the page. Pass a name for the current content, or undefined while it loads.
 */
export function useHeadingFocusAfterChange(content: string | undefined) {
  const isScreenFocused = useIsScreenFocused();
  // A closing sheet still covers the screen, because it keeps the focus until it has closed.
  const isUncovered = useLayers(
    (layers) => isScreenFocused() && getLayersOverFocusedScreen(layers).length === 0,
  );
  const previousContent = useRef(content);
  useLayoutEffect(() => {
    if (!isUncovered || content === undefined) return;
    const hasChanged = previousContent.current !== undefined && previousContent.current !== content;
    previousContent.current = content;
    if (!hasChanged) return;
    const heading = document.querySelector<HTMLElement>('header h1:not([aria-hidden="true"] *)');
    const { activeElement, body } = document;
    // Leave the focus on a control that wasn't replaced, such as the Back button.
    const canMoveFocus =
      activeElement === body || activeElement === heading || activeElement?.closest('main');
    if (!heading || !canMoveFocus) return;
    // Screen readers announce the heading only if it receives the focus, not if it already has it.
    heading.blur();
    focusHeading(heading);
  }, [content, isUncovered]);
}
