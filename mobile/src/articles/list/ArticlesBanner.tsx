import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { StyleSheet } from 'react-native';
import { useAdBanner } from '../../common/useAdBanner';

/** One picture above the articles, when there is something to announce. */
export function ArticlesBanner() {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { deepLink } = useDeepLink();
  const banner = useAdBanner(({ articles, insights }) => articles ?? insights);
  if (!banner) return null;
  const { imageUrl, link, linkType } = banner;
  return (
    <Press
      fades
      role="link"
      aria-label={t('OFFER')}
      style={styles.banner}
      onPress={() => deepLink({ url: link, type: linkType })}
    >
      <Image source={resizeImage(imageUrl, { width: 900 })} style={styles.picture} />
    </Press>
  );
}

const styles = StyleSheet.create({
  banner: { marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 12 },
  picture: { width: '100%', aspectRatio: 4, borderRadius: 12 },
});
