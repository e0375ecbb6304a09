import { useArticlesSeenMutation } from '@mirvela/data/src/articles/articles';
import type { Id } from '@mirvela/data/src/client/path';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useBackButtonListener } from './useBackButtonListener';

const REPORT_INTERVAL_MS = 10_000;
/** The article counts as viewed if it has been open for longer than this. */
const MIN_VIEW_TIME_MS = 30_000;

/** Reports reading time and scroll position to the server, periodically and when the user goes back. */
export function useReadingTracker(articleId: Id) {
  const { mutate: sendProgress } = useArticlesSeenMutation();
  const [openedAt] = useState(() => globalThis.Date.now());
  const maxScrollPercentageRef = useRef(0);
  const hasLoggedViewRef = useRef(false);

  function reportProgress() {
    const readingTime = globalThis.Date.now() - openedAt;
    if (readingTime > MIN_VIEW_TIME_MS && !hasLoggedViewRef.current) {
      hasLoggedViewRef.current = true;
      Analytics.logEvent(AnalyticsEvents.ViewArticle);
    }
    sendProgress({ post: articleId, readingTime, scrollPercentage: maxScrollPercentageRef.current });
  }

  const reportPeriodically = useEffectEvent(reportProgress);
  useEffect(() => {
    const interval = setInterval(() => reportPeriodically(), REPORT_INTERVAL_MS);
    return () => clearInterval(interval);
  }, []);
  useBackButtonListener(reportProgress);

  return {
    reportProgress,
    /** Keeps the highest percentage, so that scrolling back up doesn't reduce it. */
    updateProgress(percent: number) {
      maxScrollPercentageRef.current = Math.max(maxScrollPercentageRef.current, Math.round(percent));
    },
  };
}
