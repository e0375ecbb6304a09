/*
 * Shows a two-part title above a sideways scrolling row of tags, or grey placeholders while the
 * texts load. Each tag reports its own text to `onSearch`, and the list keeps no state, so the
 * parent decides what a search does.
 */
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { SearchTagItem } from './SearchTagItem';

type Props = {
  title: string;
  /** The second part of the title. It is shown in the app's main colour. */
  highlightedTitle: string;
  /**
   * Each text is also the React key of its tag, so the texts must be unique. An empty array leaves
   * the title without tags.
   */
  data: string[];
  onSearch: (text: string) => void;
  isLoading?: boolean;
};

/** A horizontal list of suggested search texts. A press on a text starts the search. */
export function SearchTagList({
  title,
  highlightedTitle: titleEnd,
  data: searchTexts,
  onSearch,
  isLoading = false,
}: Props) {
  const { PRIMARY, TEXT } = useTheme().tokens;
  // This return must stay below `useTheme`, because hooks have to run in the same order on each
  // render. While loading, `data` is ignored.
  if (isLoading)
    return (
      <SkeletonContainer style={[styles.list, styles.inset]}>
        <Skeleton style={styles.titleSkeleton} />
        <View style={styles.tags}>
          {[1, 2, 3, 4].map((tagNumber) => (
            <Skeleton key={tagNumber} style={styles.tagSkeleton} />
          ))}
        </View>
      </SkeletonContainer>
    );
  return (
    <View style={styles.list}>
      <Text role="heading" aria-level={2} style={[styles.title, styles.inset]}>
        {title} <Text style={[styles.title, { color: PRIMARY.REGULAR }]}>{titleEnd}</Text>
      </Text>
      <HorizontalScroll style={styles.scrollView} contentContainerStyle={[styles.tags, styles.inset]}>
        {searchTexts.map((text) => (
          <SearchTagItem
            key={text}
            query={text}
            backgroundColor={PRIMARY.LIGHT}
            textColor={TEXT.REGULAR}
            onPress={() => onSearch(text)}
          />
        ))}
      </HorizontalScroll>
    </View>
  );
}

/**
 * `list`, `inset` and `tags` serve both the placeholders and the real content, so change them with
 * both in mind. In a left-to-right layout, `row-reverse` puts the first tag at the right edge, and
 * `flex-end` moves the title's placeholder to the same side.
 */
const styles = StyleSheet.create({
  list: { gap: 12 },
  inset: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  scrollView: { flexGrow: 0 },
  tags: { flexDirection: 'row-reverse', gap: 8 },
  titleSkeleton: { alignSelf: 'flex-end', width: 150, height: 20, borderRadius: 4 },
  tagSkeleton: { width: 75, height: 25, borderRadius: 16 },
});
