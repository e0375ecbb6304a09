import { useCommunityBanner } from '@mirvela/data/src/community/layouts';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { Banner as BannerStrip } from '../cards/Banner';
import { removeApiPrefix } from './paths';
import type { SectionProps } from './sectionProps';
import { BannerSkeleton } from './skeletons';

/** A banner that advertises the doctors of the app. Its text, picture and link come from the server. */
export function Banner({ url }: Pick<SectionProps, 'url'>) {
  const { data, isLoading } = useCommunityBanner(true, removeApiPrefix(url));
  const { deepLink } = useDeepLink();
  if (isLoading) return <BannerSkeleton />;
  const banner = data?.[0];
  if (!banner) return null;
  const { title, image, type: linkType, url: linkUrl } = banner;
  const link = { type: linkType, url: linkUrl };
  return (
    <BannerStrip
      title={title}
      image={image}
      // The banner has the same light picture in both themes, so its text needs the dark colour in both.
      color={TOKENS[Theme.Light].DOCTOR.DARK}
      href={getLinkUrl(link)}
      onPress={() => {
        Analytics.logEvent(AnalyticsEvents.DoctorBannerClick);
        deepLink(link);
      }}
    />
  );
}
