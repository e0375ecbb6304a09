/*
 * Maps categories to a horizontally scrolling row of tiles. Each tile's icon comes from the
 * category's metadata, and its link and press action come from the caller.
 */
import { parseMetadata } from '@mirvela/shop/src/metadata';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PlpSubCategoryItem } from './PlpSubCategoryItem';

type Category = { id: string; name: string; metadata: { key: string; value: string }[] };

type Props = {
  /**
   * Optional, because the caller passes undefined if the category has no `children`.
   */
  categories?: Category[];
  /** Returns the URL of what `onPressItem` opens. */
  getItemUrl?: (category: Category) => string | undefined;
  /**
   * `index` is the tile's position in the row, starting at 0.
   */
  onPressItem: (category: Category, index: number) => void;
  style?: StyleProp<ViewStyle>;
};

/** The subcategories on a product list page (PLP), in a horizontal list. It shows nothing if there are none. */
export function ProductsPlpSubCategories({ categories, getItemUrl, onPressItem, style }: Props) {
  // Returning early also drops the margins in `style`, so an empty row leaves no gap.
  if (!categories?.length) return null;
  return (
    <HorizontalScroll showsIndicator={false} style={style} contentContainerStyle={styles.tiles}>
      {categories.map((category, index) => (
        <PlpSubCategoryItem
          key={category.id}
          image={parseMetadata(category.metadata).small_icon}
          label={category.name}
          href={getItemUrl?.(category)}
          onPress={() => onPressItem(category, index)}
        />
      ))}
    </HorizontalScroll>
  );
}

/**
 * The padding is on the scrolled content and not on the row, so tiles can scroll up to the edge of
 * the screen.
 */
const styles = StyleSheet.create({ tiles: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL } });
