import { type AdBanners, type AdBanner as Banner, useAdBannerQuery } from '@mirvela/data/src/frame/banners';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getLinkUrl, useDeepLink, useValueFixedWhileFocused } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

type Props = {
  /** Picks the banner for this page. Return undefined to show none. */
  selectBanner: (banners: AdBanners) => Banner | undefined;
  onPress?: () => void;
  borderRadius: number;
  style: StyleProp<ViewStyle>;
};

/** A picture with a link. Renders nothing if the server has no advertisement for the page. */
export function AdBanner({ selectBanner, onPress, borderRadius, style }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { deepLink } = useDeepLink();
  // Keep the banner while the screen is open. If a banner appeared late, it would push the content down.
  const banners = useValueFixedWhileFocused(useAdBannerQuery().data);
  const banner = banners && selectBanner(banners);
  if (!banner) return null;
  const { imageUrl, link: url, linkType: type } = banner;
  const link = { url, type };
  return (
    <Press
      fadeOnPress
      role="link"
      aria-label={t('OFFER')}
      style={style}
      href={getLinkUrl(link)}
      onPress={() => {
        deepLink(link);
        onPress?.();
      }}
    >
      <Image
        loadsImmediately
        source={resizeImage(imageUrl, { width: 900 })}
        style={[styles.picture, { borderRadius }]}
      />
    </Press>
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', aspectRatio: 4 } });
