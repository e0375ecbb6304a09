import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { goTo, PAGES, useIsScreenFocused } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useRef, useState } from 'react';
import { preloadScreen } from '../common/lazyScreen';
import { THUMBNAIL_WIDTH } from './imageWidths';
import { loadStoryViewer } from './loadStoryViewer';
import { useImagePrefetching } from './useImagePrefetching';

/** Milliseconds to wait for the thumbnails. After that, the viewer opens without them. */
const MAX_THUMBNAIL_WAIT_MS = 2000;

/**
 * Opens a story after its thumbnails and the code of the viewer have loaded. If the user presses several stories, only
 * the last one opens.
 */
export function useOpenStory() {
  const [openingStoryId, setOpeningStoryId] = useState<number>();
  const lastPressedStoryId = useRef<number>(undefined);
  const isScreenFocused = useIsScreenFocused();
  const { prefetchMultiple: prefetchImages } = useImagePrefetching(THUMBNAIL_WIDTH);

  async function openStory({ id, contexts: slides }: StoryRecord) {
    Analytics.logEvent(AnalyticsEvents.OpenStory, { story_id: String(id) });
    lastPressedStoryId.current = id;
    setOpeningStoryId(id);
    await Promise.all([
      Promise.race([
        prefetchImages((slides ?? []).flatMap(({ file: imageUrl }) => imageUrl || [])),
        new Promise((resolve) => setTimeout(resolve, MAX_THUMBNAIL_WAIT_MS)),
      ]),
      // Ignore errors: the screen of the viewer tries again to load the code, and shows a spinner meanwhile.
      preloadScreen({ load: loadStoryViewer }).catch(() => undefined),
    ]);
    if (lastPressedStoryId.current !== id) return;
    lastPressedStoryId.current = undefined;
    setOpeningStoryId(undefined);
    if (isScreenFocused()) goTo(PAGES.STORY.COMPONENT, { storyId: id });
  }
  return { openingStoryId, openStory };
}
