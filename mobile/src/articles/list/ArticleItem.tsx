/*
 * Draws one article as a card: image, title, endorser, category and reading time inside a link to
 * the details screen, and a bookmark button next to that link in the tree. The card has no state
 * of its own for the bookmark. A press shows a toast and starts an optimistic mutation, and the
 * icon changes once a new `saved` prop arrives. Layout shared through `articleCardStyles` is
 * combined with the themed styles defined here.
 */
import { useOptimisticBookmarkMutation } from '@mirvela/data/src/articles/bookmarksAndVotes';
import type { ArticleListItem } from '@mirvela/data/src/articles/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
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
import { articleCardStyles } from './articleCardStyles';

/** Card of an article. The bookmark button isn't part of the link, so pressing it doesn't open the article. */
export function ArticleItem({
  id,
  title = '',
  image,
  readingTime,
  endorser,
  categoryInfo: category,
  saved = false,
}: ArticleListItem) {
  // An item without `saved` counts as not saved. The default also means that the mutation gets a
  // boolean for both `from` and `to`, not undefined.
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.ITEM' });
  // The bookmark's spoken label comes from the UI namespace, while the card's visible texts and
  // the toast come from the mobile one. That is why there are two translate functions.
  const { t: translateAccessibilityText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const maxTitleLines = useScaledLineCount(2);
  const { mutate: updateBookmark } = useOptimisticBookmarkMutation(id);

  // Fast scrolling renders dozens of cards. An animated placeholder in each image would slow down the scrolling.
  const staticImageProps = { loadingType: ImageLoadingType.None, backgroundColor: tokens.BACKGROUND.SUBTLE };

  // `href` and `onPress` must lead to the same screen with the same `articleId`, or the link's
  // address and its press would disagree. The image and the avatar have an empty `alt`, so they
  // add no spoken text to the title and the name. The optional parts use `? … : null` rather than
  // `&&`, because a `readingTime` of 0 would otherwise be rendered as a bare 0, which React Native
  // doesn't allow outside a `Text`.
  return (
    <View>
      <Press
        role="link"
        style={[articleCardStyles.card, styles.card]}
        pressedStyle={styles.pressed}
        href={getScreenUrl(PAGES.ARTICLE_DETAILS.COMPONENT, { articleId: id })}
        onPress={() => pushTo(PAGES.ARTICLE_DETAILS.COMPONENT, { articleId: id })}
      >
        <Image
          alt=""
          {...staticImageProps}
          source={resizeImage(image, { width: 200 })}
          style={articleCardStyles.image}
        />
        <View style={articleCardStyles.content}>
          <Text numberOfLines={maxTitleLines} style={styles.title}>
            {title}
          </Text>
          {endorser?.name ? (
            <View style={styles.author}>
              <Avatar
                alt=""
                {...staticImageProps}
                size={18}
                source={endorser.avatar && resizeImage(endorser.avatar, { width: 80 })}
              />
              <Text numberOfLines={1} style={styles.authorName}>
                {endorser.name}
              </Text>
            </View>
          ) : null}
          <View style={styles.details}>
            {category?.title ? (
              <Text numberOfLines={1} style={[styles.pill, styles.category]}>
                {category.title}
              </Text>
            ) : null}
            {readingTime ? (
              <View style={styles.readingTime}>
                <Icon name="Clock" size={12} color={tokens.TEXT.REGULAR} />
                <Text style={styles.readingTimeText}>{t('MINUTES_READ', { readingTime })}</Text>
              </View>
            ) : null}
          </View>
        </View>
      </Press>
      <Icon
        name={saved ? 'BookmarkFilled' : 'BookmarkBorder'}
        color={saved ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR}
        aria-label={translateAccessibilityText(saved ? 'FORGET' : 'SAVE')}
        containerStyle={articleCardStyles.bookmark}
        onPress={() => {
          // Uses the `saved` of the current render, as the icon and its label do. A filled
          // bookmark therefore shows REMOVE_BOOKMARK and then sends `{ from: true, to: false }`.
          Toast.show({ text: t(saved ? 'REMOVE_BOOKMARK' : 'ADD_BOOKMARK') });
          // `ArticleDetails` calls the same mutation with the same `from` and `to`, so a change to
          // these arguments must be made in both places.
          updateBookmark({ from: saved, to: !saved });
        }}
      />
    </View>
  );
}

/**
 * In a left-to-right layout, `row-reverse` puts the first child on the right: the avatar before
 * the name, and the category before the reading time. `flexShrink: 1` lets a long name or category
 * shrink to one cut-off line instead of pushing its neighbour out of the row, and the category
 * also takes at most 55% of the width. `pill` sets the shape and `category` the colours. Its
 * `overflow: 'hidden'` is needed because iOS doesn't otherwise clip the background of a `Text` to
 * its rounded corners.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: { borderWidth: 1, borderColor: BORDER.LIGHTER, backgroundColor: BACKGROUND.WHITE },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    // The left padding leaves space for the bookmark button.
    title: { paddingLeft: 36, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, lineHeight: 22 },
    author: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
    authorName: { flexShrink: 1, color: TEXT.REGULAR, fontSize: 12 },
    details: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    pill: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 10, overflow: 'hidden', fontSize: 11 },
    category: { flexShrink: 1, maxWidth: '55%', backgroundColor: PRIMARY.LIGHT, color: TEXT.DARK },
    // The automatic margin moves the reading time to the left edge, below the bookmark button.
    readingTime: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4, marginRight: 'auto' },
    readingTimeText: { color: TEXT.REGULAR, fontSize: 11 },
  }),
);
