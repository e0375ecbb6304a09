/*
 * Renders a heading with a sideways list of banners that all have one size, worked out from the
 * window width and the block's metadata. The list shows placeholders, a retry button or the
 * pictures, depending on the loading state passed to it. A banner with a link address is wrapped
 * in a pressable link that opens it and logs the click, and any other banner is a plain picture.
 */
import { getLinkUrl } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Skeleton } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { useWindowDimensions } from 'react-native';
import { useOpenItem } from '../clickEvents';
import { DefaultBlock } from '../DefaultBlock';
import { HorizontalItemList } from '../HorizontalItemList';
import { getBannerSize } from '../sizes';
import type { BlockProps } from '../types';

/**
 * useOpenItem picks the event by the block's layoutType, so a new page type needs an entry here
 * before its clicks have an event name.
 */
const CLICK_EVENTS = {
  telehealth: AnalyticsEvents.THBannerCollectionClick,
  'e-commerce': AnalyticsEvents.ECommerceSelectBannerCollection,
};

/** A horizontal list of wide pictures. Their titles aren't visible: only screen readers read them. */
export function BannerCollectionBlock({
  items = [],
  isLoading,
  isError,
  refetch,
  ...block
}: BlockProps['bannerCollection']) {
  const openItem = useOpenItem(block, CLICK_EVENTS);
  // The placeholders, the pictures and the list's height share this size, so the row keeps its
  // height when the items arrive.
  const size = { ...getBannerSize(useWindowDimensions().width, block.metadata), borderRadius: 8 };
  return (
    <DefaultBlock {...block}>
      <HorizontalItemList
        {...{ isLoading, isError, refetch }}
        gap={8}
        height={size.height}
        skeleton={[1, 2, 3].map((banner) => <Skeleton key={banner} style={size} />)}
      >
        {items.map((item, index) => {
          const { id, title, image, link } = item;
          const picture = (
            <Image key={id} alt={title} source={resizeImage(image, { width: 600 })} style={size} />
          );
          // Without an address there is nothing to open, so the picture isn't announced as a link.
          // Either element can be the outermost one in the list, which is why both carry the key.
          if (!link.url) return picture;
          return (
            <Press
              key={id}
              role="link"
              fadeOnPress
              href={getLinkUrl(link)}
              onPress={() => openItem(item, index)}
            >
              {picture}
            </Press>
          );
        })}
      </HorizontalItemList>
    </DefaultBlock>
  );
}
