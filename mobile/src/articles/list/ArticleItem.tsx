import { useArticlesBookmarkMutation } from '@mirvela/data/src/articles/bookmarksAndVotes';
import type { ArticleListItem } from '@mirvela/data/src/articles/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, View } from 'react-native';
import { cardStyles } from './cardStyles';

/** An article in the list: it opens with a press anywhere but on its bookmark. */
export function ArticleItem({
  id,
  title = '',
  image,
  readingTime,
  endorser,
  categoryInfo,
  saved = false,
}: ArticleListItem) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.ITEM' });
  const { t: spoken } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const lines = useScaledLineCount(2);
  const { mutate: mark } = useArticlesBookmarkMutation(id);

  // Cards come by the dozen under a quick finger: a moving placeholder in each would hold it up.
  const calm = { loadingType: ImageLoadingType.None, backgroundColor: tokens.BACKGROUND.SUBTLE };

  return (
    <View>
      <Press
        role="link"
        style={[cardStyles.box, styles.card]}
        pressedStyle={styles.held}
        onPress={() => pushTo(PAGES.ARTICLE_DETAILS.COMPONENT, { articleId: id })}
      >
        <Image alt="" {...calm} source={resizeImage(image, { width: 200 })} style={cardStyles.picture} />
        <View style={cardStyles.column}>
          <Text numberOfLines={lines} style={styles.title}>
            {title}
          </Text>
          {endorser?.name ? (
            <View style={styles.author}>
              <Avatar
                alt=""
                {...calm}
                size={18}
                source={endorser.avatar && resizeImage(endorser.avatar, { width: 80 })}
              />
              <Text numberOfLines={1} style={styles.name}>
                {endorser.name}
              </Text>
            </View>
          ) : null}
          <View style={styles.facts}>
            {categoryInfo?.title ? (
              <Text numberOfLines={1} style={[styles.pill, styles.category]}>
                {categoryInfo.title}
              </Text>
            ) : null}
            {readingTime ? (
              <View style={styles.time}>
                <Icon name="Clock" size={12} color={tokens.TEXT.REGULAR} />
                <Text style={styles.minutes}>{t('MINUTES_READ', { readingTime })}</Text>
              </View>
            ) : null}
          </View>
        </View>
      </Press>
      <Icon
        name={saved ? 'BookmarkFilled' : 'BookmarkBorder'}
        color={saved ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR}
        aria-label={spoken(saved ? 'FORGET' : 'SAVE')}
        containerStyle={cardStyles.bookmark}
        onPress={() => {
          Toast.show({ text: t(saved ? 'REMOVE_BOOKMARK' : 'ADD_BOOKMARK') });
          mark({ from: saved, to: !saved });
        }}
      />
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: { borderWidth: 1, borderColor: BORDER.LIGHTER, backgroundColor: BACKGROUND.WHITE },
    held: { backgroundColor: BACKGROUND.LIGHTER },
    // The bookmark stands beside it.
    title: { paddingLeft: 36, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, lineHeight: 22 },
    author: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
    name: { flexShrink: 1, color: TEXT.REGULAR, fontSize: 12 },
    facts: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    pill: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10, overflow: 'hidden', fontSize: 11 },
    category: { flexShrink: 1, maxWidth: '55%', backgroundColor: PRIMARY.LIGHT, color: TEXT.DARK },
    // In the card's corner, beneath the bookmark.
    time: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4, marginRight: 'auto' },
    minutes: { color: TEXT.REGULAR, fontSize: 11 },
  }),
);
