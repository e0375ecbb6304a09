/*
 * Draws a horizontally scrolling row of category tiles under a section heading. The categories
 * come from their own query, and a skeleton fills the row until they arrive. A tile with a slug
 * gets a link address and a press handler that logs the choice and opens the category screen; a
 * tile without one gets neither.
 */
import { isTouchDevice, SCROLL_BAR_PADDING } from '@mirvela/core';
import { useCommunityCategory } from '@mirvela/data/src/community/layouts';
import { getScreenUrl, pushTo } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { StyleSheet, View } from 'react-native';
import { CATEGORY_TILE, Category } from '../cards/Category';
import { Section } from './Section';
import type { SectionProps } from './sectionProps';
import { CategorySkeleton } from './skeletons';

function openCategory(slug: string, title: string) {
  Analytics.logEvent(AnalyticsEvents.CommunitySelectCategory, { category: title });
  pushTo('CommunityCategory', { slug });
}

/**
 * The section's `url` is not used here, because the query takes no address. That is why a category
 * section may arrive without one.
 */
export function Categories({ title, description, hasPadding }: SectionProps) {
  // Missing data counts as an empty list, so after a failed request only the heading remains.
  const { data: categories = [], isLoading } = useCommunityCategory();
  return (
    <Section {...{ title, description, hasPadding, isLoading }} style={styles.section}>
      {isLoading ? (
        <View style={styles.scrollBarSpace}>
          <CategorySkeleton />
        </View>
      ) : (
        categories.length > 0 && (
          <HorizontalScroll contentContainerStyle={[styles.categoryTiles, styles.scrollBarSpace]}>
            {categories.map(({ id, slug, title: name, activeIcon, primaryColor, secondaryColor }) => (
              <Category
                key={id}
                icon={fixLegacyIconName(activeIcon)}
                title={name}
                color={primaryColor}
                backgroundColor={secondaryColor}
                href={slug ? getScreenUrl('CommunityCategory', { slug }) : undefined}
                onPress={slug ? () => openCategory(slug, name) : undefined}
              />
            ))}
          </HorizontalScroll>
        )
      )}
    </Section>
  );
}

/**
 * The side padding lets the icon boxes, not the wider tiles, line up with the page edge if a box
 * is centred in its tile. With a page padding of 20 and a tile 16 wider than its box, it is 20 - 8
 * = 12.
 */
const styles = StyleSheet.create({
  // Each tile has space for a title of two lines. Most titles leave the second line empty, which already adds space, so
  // this padding is smaller than in other sections.
  section: { paddingBottom: 8 },
  categoryTiles: {
    paddingHorizontal: PAGE.PADDING.HORIZONTAL - (CATEGORY_TILE.width - CATEGORY_TILE.iconBoxSize) / 2,
  },
  scrollBarSpace: { paddingBottom: isTouchDevice ? 0 : SCROLL_BAR_PADDING + 15 },
});
