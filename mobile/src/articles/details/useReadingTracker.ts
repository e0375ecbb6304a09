import { useArticlesSeenMutation } from '@mirvela/data/src/articles/articles';
import type { Id } from '@mirvela/data/src/client/path';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useBackButton } from './useBackButton';

const EVERY = 10_000;
/** Who stays longer has viewed the article. */
const VIEWED = 30_000;

/** Tells the server how long she has read and how far she has come, as long as the article is open. */
export function useReadingTracker(articleId: Id) {
  const { mutate: tell } = useArticlesSeenMutation();
  const [start] = useState(() => globalThis.Date.now());
  const furthest = useRef(0);
  const isViewed = useRef(false);

  function report() {
    const readingTime = globalThis.Date.now() - start;
    if (readingTime > VIEWED && !isViewed.current) {
      isViewed.current = true;
      Analytics.logEvent(AnalyticsEvents.ViewArticle);
    }
    tell({ post: articleId, readingTime, scrollPercentage: furthest.current });
  }

  const tick = useEffectEvent(report);
  useEffect(() => {
    const ticking = setInterval(() => tick(), EVERY);
    return () => clearInterval(ticking);
  }, []);
  useBackButton(report);

  return {
    report,
    /** Scrolling back takes nothing away. */
    updateProgress(percent: number) {
      furthest.current = Math.max(furthest.current, Math.round(percent));
    },
  };
}
