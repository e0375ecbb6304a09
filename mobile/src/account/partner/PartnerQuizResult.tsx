import { isWeb, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { TwoHearts } from '@mirvela/ui/src/artwork/TwoHearts';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getQuizPictureUrl } from './getQuizPictureUrl';
import { useShareQuizPicture } from './useShareQuizPicture';

export function PartnerQuizResult() {
  const { tokens } = useTheme();
  const { t: getScreenText } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PARTNER_QUIZ_RESULT' });
  const { t } = useLanguage(Namespace.Partner, { keyPrefix: 'QUIZ_RESULT' });
  const { score } = useParams('PartnerQuizResult');
  const pictureUrl = getQuizPictureUrl(score);
  const { isSharing, shareQuizPicture } = useShareQuizPicture(pictureUrl);
  const width = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);

  return (
    <Page
      isScrollable
      tabIndex={0}
      hasHorizontalPadding={false}
      header={<Header title={getScreenText('TITLE')} />}
      footer={<Button fullWidth label={t('SHARE')} loading={isSharing} onPress={shareQuizPicture} />}
      style={styles.page}
    >
      {pictureUrl !== undefined && (
        <Image
          source={resizeImage(pictureUrl, { width: 500 })}
          alt={getScreenText('TITLE')}
          width={width}
          height={(width * 16) / 9}
          resizeMode="cover"
        />
      )}
      <View
        style={[styles.frame, { backgroundColor: tokens.PRIMARY.LIGHT, borderColor: tokens.PRIMARY.REGULAR }]}
      >
        {isWeb && <TwoHearts />}
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('TITLE')}
        </Text>
        <Text style={styles.text}>{t('TEXT')}</Text>
      </View>
      <Text style={styles.instagram}>{t('INSTAGRAM')}</Text>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingBottom: 24 },
  frame: {
    alignSelf: 'stretch',
    alignItems: 'flex-end',
    gap: 8,
    marginTop: 24,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 24 },
  text: { fontSize: 12, lineHeight: 22 },
  instagram: {
    marginTop: 16,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 12,
    lineHeight: 22,
    textAlign: 'center',
  },
});
