/*
 * Suggests categories for the current search text. While loading, it shows four placeholder rows,
 * and afterwards one link for each category, made up of the search text and the highlighted
 * category. The parent decides through `getUrl` and `onSelect` where a link leads, and this
 * component only passes it the category's name.
 */
import type { SearchTermMatch } from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  query: string;
  /**
   * Null is excluded, so the caller has to turn missing records into an empty list.
   */
  categories: NonNullable<SearchTermMatch['records']>;
  isLoading: boolean;
  /** Returns the URL of what `onSelect` opens. */
  getUrl: (name: string) => string | undefined;
  /**
   * Receives the name and not an ID. The names are also the React keys, so they must be unique
   * within the list.
   */
  onSelect: (name: string) => void;
};

/** Lists the categories with products that match the search text. A press searches only in that category. */
export function MatchingCategoryList({ query, categories, isLoading, getUrl, onSelect }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const { tokens } = useTheme();
  // Loading takes precedence: categories that are already present stay hidden until it ends.
  if (isLoading)
    return (
      <SkeletonContainer style={styles.list}>
        {[1, 2, 3, 4].map((rowNumber) => (
          <View key={rowNumber} style={styles.row}>
            <Skeleton style={styles.iconSkeleton} />
            <Skeleton style={styles.textSkeleton} />
          </View>
        ))}
      </SkeletonContainer>
    );
  // Without categories, the style is `false`, which React Native ignores. The empty view then has
  // no padding and leaves no gap.
  return (
    <View style={categories.length > 0 && styles.list}>
      {categories.map(({ name }) => (
        <Press
          key={name}
          role="link"
          fadeOnPress
          disableHitSlop
          href={getUrl(name)}
          onPress={() => onSelect(name)}
          style={styles.row}
        >
          <Icon name="Search" />
          <Text numberOfLines={2} style={styles.text}>
            {query}{' '}
            <Text style={{ color: tokens.PRIMARY.REGULAR }}>{t('SEARCH_CATEGORY', { category: name })}</Text>
          </Text>
        </Press>
      ))}
    </View>
  );
}

/**
 * Placeholders and real rows share `row`, so the content below hardly moves when loading ends.
 * Four placeholders take 4 × 48 = 192, plus 8 for the padding at the top.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 8 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, minHeight: 48 },
  text: { flex: 1 },
  iconSkeleton: { width: 24, height: 24, borderRadius: 12 },
  textSkeleton: { width: 200, height: 16, borderRadius: 4 },
});
