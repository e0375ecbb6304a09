import { useCallback, useEffect, useRef } from 'react';
import { Analytics } from '../analytics/Analytics';
import { AnalyticsEvents, type EventName } from '../analytics/events';

type BannerEvent = {
  event: EventName;
  campaignCode?: string | null;
  url?: string;
  /** The name of the place in which the banner is shown. */
  slug?: string;
  dataCreativeName?: string;
  dataPromotionName?: string;
};

/** Logs an event of a banner. Don't change the property names: the shop's dashboards read them. */
export function logBannerEvent({ event, url, ...banner }: BannerEvent) {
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

/** Logs each press on a banner. Also logs each banner once, after it was visible for `minVisibleMs`. */
export function useCarouselAnalytics({
  items,
  isCarouselRtl = true,
  delay: minVisibleMs = 2000,
  slug: slotName,
}: Options) {
  const activeIndex = useRef(0);
  const reportedIndexes = useRef(new Set<number>());
  const visibilityTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const logActiveBanner = useCallback(
    (event: EventName) => {
      // In a right-to-left carousel, the first banner has the last index.
      const itemIndex = isCarouselRtl ? (items?.length ?? 0) - 1 - activeIndex.current : activeIndex.current;
      const item = items?.[itemIndex];
      if (item)
        logBannerEvent({ event, campaignCode: item.campaignCode, slug: slotName, url: item.link?.url });
    },
    [items, isCarouselRtl, slotName],
  );

  const onIndexChanged = useCallback(
    (index: number) => {
      activeIndex.current = index;
      if (reportedIndexes.current.has(index)) return;
      clearTimeout(visibilityTimer.current);
      visibilityTimer.current = setTimeout(() => {
        logActiveBanner(AnalyticsEvents.GA4ViewItemList);
        reportedIndexes.current.add(activeIndex.current);
      }, minVisibleMs);
    },
    [logActiveBanner, minVisibleMs],
  );

  useEffect(() => {
    if (!items?.length) return;
    reportedIndexes.current.clear();
    onIndexChanged(isCarouselRtl ? items.length - 1 : 0);
  }, [items, isCarouselRtl, onIndexChanged]);

  return { handleClick: () => logActiveBanner(AnalyticsEvents.GA4SelectItemList), onIndexChanged };
}
