import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { SuggestedArticle } from '@mirvela/data/src/articles/suggested';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';

/** In windows narrower than this, cards use smaller texts and icons. */
const COMPACT_MAX_WIDTH = 480;
/** The width of a picture divided by its height. */
export const PICTURE_ASPECT_RATIO = 1.55;
export const CARD_GAP = 5;
const TEXT_AREA_HEIGHT = 116;

export const useCardSize = () => ({
  width: 0.4 * Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH),
  /** The height of the area below the picture. It grows with the system's text size. */
  textAreaHeight: TEXT_AREA_HEIGHT * useTextScale(),
});

type Props = SuggestedArticle & {
  /** If false, the card has a gap on its left. Lists that set their own `gap` don't need this. */
  isLast?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function ArticleCard({
  id,
  image,
  title,
  readingTime,
  endorser: approvedBy,
  isLast = true,
  style,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.HORIZONTAL_ARTICLES' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { width, textAreaHeight } = useCardSize();
  const titleLineCount = useScaledLineCount(2);
  const sizeStyles = useWindowDimensions().width < COMPACT_MAX_WIDTH ? compactStyles : normalStyles;
  return (
    <Press
      role="button"
      aria-label={readingTime ? t('ARTICLE_ACCESSIBILITY_LABEL', { title, readingTime }) : title}
      accessibilityHint={t('ARTICLE_ACCESSIBILITY_HINT')}
      style={[styles.card, { width }, !isLast && styles.gap, style]}
      pressedStyle={styles.pressedCard}
      onPress={() => pushTo(PAGES.ARTICLE_DETAILS.COMPONENT, { articleId: id })}
    >
      <View>
        <Image alt="" source={resizeImage(image, { width: 600 })} style={styles.picture} />
        {readingTime ? (
          <View style={[styles.badge, sizeStyles.badge]}>
            <Icon name="Clock" size={sizeStyles.clockSize} color={tokens.PRIMARY.REGULAR} />
            <Text style={sizeStyles.minutes}>{t('READING_TIME', { readingTime })}</Text>
          </View>
        ) : null}
      </View>
      <View style={[styles.texts, { height: textAreaHeight }]}>
        {title ? (
          <Text numberOfLines={titleLineCount} style={sizeStyles.title}>
            {title}
          </Text>
        ) : null}
        {approvedBy ? (
          <View style={styles.approvedBy}>
            <Avatar
              alt=""
              size={sizeStyles.avatarSize}
              source={approvedBy.avatar && resizeImage(approvedBy.avatar, { width: 80 })}
            />
            <ShrinkToFitText minimumFontScale={0.65} style={[styles.name, sizeStyles.name]}>
              {approvedBy.name}
            </ShrinkToFitText>
          </View>
        ) : null}
      </View>
    </Press>
  );
}

const normalStyles = {
  clockSize: 10,
  avatarSize: 24,
  ...StyleSheet.create({
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 22 },
    minutes: { fontSize: 10 },
    badge: { bottom: 6, left: 6 },
    name: { fontSize: 12 },
  }),
};
const compactStyles = {
  clockSize: 9,
  avatarSize: 20,
  ...StyleSheet.create({
    title: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12, lineHeight: 18 },
    minutes: { fontSize: 9 },
    badge: { bottom: 5, left: 5 },
    name: { fontSize: 11 },
  }),
};

const getStyles = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    card: {
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 16,
      overflow: 'hidden',
      backgroundColor: BACKGROUND.WHITE,
    },
    gap: { marginLeft: CARD_GAP },
    pressedCard: { opacity: 0.75 },
    picture: { width: '100%', aspectRatio: PICTURE_ASPECT_RATIO },
    badge: {
      position: 'absolute',
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 3,
      paddingHorizontal: 6,
      paddingVertical: 2,
      borderRadius: 10,
      backgroundColor: BACKGROUND.WHITE,
    },
    texts: { justifyContent: 'space-between', padding: 10 },
    approvedBy: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6, marginTop: 'auto' },
    name: { color: TEXT.REGULAR },
  }),
);
