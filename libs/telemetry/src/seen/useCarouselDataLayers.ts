/*
 * Logs views and presses of carousel banners. `onIndexChanged` stores the new index and starts a
 * timer; when it ends, `log` looks up the banner at the stored index and sends it through
 * `SendBannerGa4DataLayer`. `handleClick` uses the same lookup without waiting. The index, the
 * timer and the reported indexes live in refs, so changing them causes no render.
 */
import { useCallback, useEffect, useRef } from 'react';
import { Analytics } from '../analytics/Analytics';
import { AnalyticsEvents, type EventName } from '../analytics/events';

type BannerEvent = {
  event: EventName;
  campaignCode?: string | null;
  url?: string;
  slug?: string;
  dataCreativeName?: string;
  dataPromotionName?: string;
};

/** Logs what happened to a banner, under the names that the shop's dashboards know. */
export function SendBannerGa4DataLayer({ event, url, ...banner }: BannerEvent) {
  Analytics.logEvent(event, {
    'data-marketing_id': banner.campaignCode ?? null,
    'data-creative_name': banner.dataCreativeName ?? null,
    'data-promotion_name': banner.dataPromotionName ?? null,
    'data-creative_slot': banner.slug ?? null,
    'data-creative_link': url,
  });
}

type Banner = { campaignCode?: string | null; link?: { url?: string } | null };
type Options = { items?: Banner[]; isCarouselRtl?: boolean; delay?: number; slug?: string };

/** Reports each banner that stays on show, once, and each press on one. */
export function useCarouselDataLayers({ items, isCarouselRtl = true, delay = 2000, slug }: Options) {
  const active = useRef(0);
  // Holds carousel indexes, not positions in `items`.
  const reported = useRef(new Set<number>());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const log = useCallback(
    (event: EventName) => {
      // From right to left the first banner stands at the last index.
      const place = isCarouselRtl ? (items?.length ?? 0) - 1 - active.current : active.current;
      // With three items from right to left, index 2 gives place 0 and index 0 gives place 2.
      // Without items nothing is found and nothing is logged.
      const item = items?.[place];
      if (item) SendBannerGa4DataLayer({ event, campaignCode: item.campaignCode, slug, url: item.link?.url });
    },
    [items, isCarouselRtl, slug],
  );

  const onIndexChanged = useCallback(
    (index: number) => {
      active.current = index;
      if (reported.current.has(index)) return;
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        log(AnalyticsEvents.GA4ViewItemList);
        reported.current.add(active.current);
      }, delay);
    },
    [log, delay],
  );

  // Runs again for a new `items` array even if its content is equal, and then forgets what was
  // reported, so callers should keep the array stable between renders.
  useEffect(() => {
    if (!items?.length) return;
    reported.current.clear();
    // Starts the wait for the first banner before any swipe: with three items, index 2 from right
    // to left, otherwise index 0.
    onIndexChanged(isCarouselRtl ? items.length - 1 : 0);
  }, [items, isCarouselRtl, onIndexChanged]);

  return { handleClick: () => log(AnalyticsEvents.GA4SelectItemList), onIndexChanged };
}
