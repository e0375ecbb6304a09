/*
 * Loads the advertisement for a section and shows it as one pressable picture. The same link
 * object gives the address for `href` and the target for the press handler, so both lead to the
 * same place.
 */
import { useCommunityAdBanner } from '@mirvela/data/src/community/layouts';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { StyleSheet } from 'react-native';
import { removeApiPrefix } from './paths';
import type { SectionProps } from './sectionProps';

/** Shows an advertisement. Renders nothing if the server has none. */
export function CommunityAdBanner({ url }: Pick<SectionProps, 'url'>) {
  const { data, isLoading } = useCommunityAdBanner(removeApiPrefix(url));
  const { deepLink } = useDeepLink();
  // The placeholder uses the same container and image styles as the loaded banner, so the sections
  // below don't move when it appears.
  if (isLoading)
    return (
      <SkeletonContainer style={styles.container}>
        <Skeleton style={styles.image} />
      </SkeletonContainer>
    );
  // Only the first entry is shown. A failed request without data also ends in `null` below.
  const banner = data?.[0];
  if (!banner) return null;
  const link = { type: banner.type, url: banner.url };
  return (
    <Press
      fadeOnPress
      role="link"
      aria-label={banner.title}
      style={styles.container}
      href={getLinkUrl(link)}
      onPress={() => {
        deepLink(link);
        Analytics.logEvent(AnalyticsEvents.AdBannerCommunityClick);
      }}
    >
      <Image alt="" source={resizeImage(banner.image, { width: 600 })} style={styles.image} />
    </Press>
  );
}

/**
 * The aspect ratio fixes the height before the picture has loaded: a width of 340 gives a height
 * of 170.
 */
const styles = StyleSheet.create({
  container: { marginHorizontal: PAGE.PADDING.HORIZONTAL, marginTop: 16, marginBottom: 24, borderRadius: 8 },
  image: { width: '100%', aspectRatio: 2, borderRadius: 8 },
});
