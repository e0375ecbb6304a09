import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { StyleSheet } from 'react-native';
import { useAdBanner } from '../../common/useAdBanner';

/** One picture that leads somewhere, when there is something to announce. */
export function HomeBanner() {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { deepLink } = useDeepLink();
  const banner = useAdBanner(({ home }) => home);
  if (!banner) return null;
  const { imageUrl, link, linkType } = banner;
  return (
    <Press
      fades
      role="link"
      aria-label={t('OFFER')}
      style={styles.banner}
      onPress={() => {
        deepLink({ url: link, type: linkType, navigationType: 'push' });
        Analytics.logEvent(AnalyticsEvents.AdBannerHomePageClick);
      }}
    >
      <Image source={resizeImage(imageUrl, { width: 900 })} style={styles.picture} />
    </Press>
  );
}

const styles = StyleSheet.create({
  banner: { padding: 16 },
  picture: { width: '100%', aspectRatio: 4, borderRadius: 8 },
});
