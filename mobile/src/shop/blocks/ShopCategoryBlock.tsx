/*
 * Lays out shop categories as square pictures with a title below. One tile width, computed from
 * the window, is handed to the cards, the placeholders and the link tile, so the grid keeps its
 * shape when the content replaces the skeleton. `BlockBody` receives the loading and error states
 * along with the skeleton and the real grid. Presses on a category pass through `logPress`, which
 * reports them for one layout only.
 */
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { BlockBody } from '@mirvela/layout/src/BlockBody';
import { toEventParameters } from '@mirvela/layout/src/clickEvents';
import { DefaultBlock } from '@mirvela/layout/src/DefaultBlock';
import { getCategoryTileWidth, SHOP_CATEGORY_TILE_SIZE } from '@mirvela/layout/src/sizes';
import type { BlockAction, BlockProps, ItemWithTitle } from '@mirvela/layout/src/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ShopCategoryCard } from './ShopCategoryCard';

/**
 * The length is the limit for the grid, and the numbers serve as keys for the placeholders.
 * Changing the list changes both. With three tiles in a row, nine fill three rows.
 */
const TILE_NUMBERS = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** Shows up to nine shop categories in a grid. If there are more, the ninth tile is a link to all categories. */
export function ShopCategoryBlock({
  items = [],
  viewMoreAction,
  isLoading,
  isError,
  refetch,
  ...blockProps
}: BlockProps['shopCategory']) {
  // Follows the window's width, so the tiles get a new size when the window is resized or the
  // device is rotated.
  const width = getCategoryTileWidth(useWindowDimensions().width);
  const { index: blockIndex, id: blockId, layoutType } = blockProps;
  const hasMore = items.length > TILE_NUMBERS.length;
  // The link takes the place of a category, so the total stays at nine. Nine items show all nine
  // and no link; ten items show the first eight and the link, which leaves two for the page behind
  // it.
  const visibleItems = hasMore ? items.slice(0, TILE_NUMBERS.length - 1) : items;

  // Only logs, and does nothing on layouts other than `E_COMMERCE`. The list is cut at its end, so
  // `itemIndex` is also the position in the full `items`.
  function logPress({ id: itemId }: ItemWithTitle, itemIndex: number) {
    if (layoutType !== LayoutType.E_COMMERCE) return;
    Analytics.logEvent(
      AnalyticsEvents.ECommerceSelectCategory,
      toEventParameters({ itemId, itemIndex, blockIndex, blockId }),
    );
  }

  return (
    <DefaultBlock {...blockProps}>
      <BlockBody
        {...{ isLoading, isError, refetch }}
        errorStyle={styles.error}
        skeleton={
          <SkeletonContainer style={styles.grid}>
            {TILE_NUMBERS.map((tileNumber) => (
              <View
                key={tileNumber}
                style={[styles.skeletonTile, { width, height: width + SHOP_CATEGORY_TILE_SIZE.titleHeight }]}
              >
                <Skeleton style={[styles.picture, { width, height: width }]} />
                <Skeleton style={styles.titleSkeleton} />
              </View>
            ))}
          </SkeletonContainer>
        }
      >
        <View style={styles.grid}>
          {visibleItems.map((item, index) => (
            <ShopCategoryCard
              key={item.id}
              {...{ item, index, width }}
              imageStyles={styles.picture}
              onPress={() => logPress(item, index)}
            />
          ))}
          {hasMore && <ViewMoreTile {...viewMoreAction} width={width} />}
        </View>
      </BlockBody>
    </DefaultBlock>
  );
}

/**
 * Copies the shape of a category tile: a square of the given width with a label below. The border
 * colour and the text colour come from the theme, so they are set here and not in the static
 * styles.
 */
function ViewMoreTile({ label, onPress, href, width }: BlockAction & { width: number }) {
  const { PRIMARY } = useTheme().tokens;
  // The label's line limit comes from this hook instead of a fixed 1, so it can follow the text
  // scaling.
  const titleLineCount = useScaledLineCount(1);
  return (
    <Press
      role="link"
      disableHitSlop
      fadeOnPress
      aria-label={label}
      href={href}
      onPress={onPress}
      style={{ width, gap: 4 }}
    >
      <View style={[styles.picture, styles.viewMore, { width, height: width, borderColor: PRIMARY.MEDIUM }]}>
        <Icon name="MoreHoriz" size={50} color={PRIMARY.REGULAR} />
      </View>
      <Text numberOfLines={titleLineCount} style={[styles.label, { color: PRIMARY.REGULAR }]}>
        {label}
      </Text>
    </Press>
  );
}

/**
 * `picture` gives the cards, the placeholders and the link tile the same rounded corners. Widths
 * are missing here because they depend on the window and are added on render.
 */
const styles = StyleSheet.create({
  error: { height: 200 },
  grid: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    gap: SHOP_CATEGORY_TILE_SIZE.gap,
    paddingRight: PAGE.PADDING.HORIZONTAL,
    // Three tiles fill the row exactly. One pixel less padding makes up for rounding errors. Without it, the third tile
    // can wrap to the next row.
    paddingLeft: PAGE.PADDING.HORIZONTAL - 1,
  },
  skeletonTile: { alignItems: 'center', gap: 9 },
  picture: { borderRadius: 12, overflow: 'hidden' },
  titleSkeleton: { width: '80%', height: 14 },
  viewMore: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12, lineHeight: 24, textAlign: 'center' },
});
