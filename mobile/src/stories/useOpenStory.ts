import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { goTo, PAGES, useIsScreenFocused } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useRef, useState } from 'react';
import { preloadScreen } from '../common/lazyScreen';
import { THUMBNAIL_WIDTH } from './imageWidths';
import { loadStoryViewer } from './loadStoryViewer';
import { useImagePrefetching } from './useImagePrefetching';

/** The timeout for thumbnails. The viewer also opens without them. */
const TIMEOUT = 2000;

/** Opens a story when its thumbnails and the viewer are there. The last press counts. */
export function useOpenStory() {
  const [selected, setSelected] = useState<number>();
  const latest = useRef<number>(undefined);
  const isInFront = useIsScreenFocused();
  const { prefetchMultiple } = useImagePrefetching(THUMBNAIL_WIDTH);

  async function open({ id, contexts }: StoryRecord) {
    Analytics.logEvent(AnalyticsEvents.OpenStory, { story_id: String(id) });
    latest.current = id;
    setSelected(id);
    await Promise.all([
      Promise.race([
        prefetchMultiple((contexts ?? []).flatMap(({ file }) => file || [])),
        new Promise((over) => setTimeout(over, TIMEOUT)),
      ]),
      // The screen asks again for what got lost, and shows that it waits.
      preloadScreen({ load: loadStoryViewer }).catch(() => undefined),
    ]);
    if (latest.current !== id) return;
    latest.current = undefined;
    setSelected(undefined);
    if (isInFront()) goTo(PAGES.STORY.COMPONENT, { storyId: id });
  }
  return { selected, open };
}
