/*
 * Renders a heading with a sideways list of categories, each a pressable picture with a title of
 * up to two lines. Pressing one opens its link and logs the click under the event for the page
 * type. The cells, the placeholders and the list's height are all derived from CATEGORY_SIZE, so
 * changing it there keeps them in step.
 */
import { getLinkUrl } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Skeleton } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { useOpenItem } from '../clickEvents';
import { DefaultBlock } from '../DefaultBlock';
import { HorizontalItemList } from '../HorizontalItemList';
import { CATEGORY_SIZE } from '../sizes';
import type { BlockProps } from '../types';

/**
 * Looked up by layoutType when an item is pressed.
 */
const CLICK_EVENTS = {
  telehealth: AnalyticsEvents.THCategoryClick,
  'e-commerce': AnalyticsEvents.ECommerceSelectCategory,
};

/** A horizontal list of categories. Each one has a picture with a title below it. */
export function CategoryBlock({ items = [], isLoading, isError, refetch, ...block }: BlockProps['category']) {
  // Only the title's colour depends on the theme, so it is added inline and the other styles can
  // be created once for the whole module.
  const { tokens } = useTheme();
  const openItem = useOpenItem(block, CLICK_EVENTS);
  return (
    <DefaultBlock {...block}>
      <HorizontalItemList
        {...{ isLoading, isError, refetch }}
        gap={16}
        height={CATEGORY_SIZE.pictureSize + CATEGORY_SIZE.titleHeight}
        skeleton={SKELETON}
      >
        {items.map((item, index) => (
          <Press
            key={item.id}
            role="link"
            fadeOnPress
            disabled={!item.link}
            href={getLinkUrl(item.link)}
            onPress={() => openItem(item, index)}
            style={styles.item}
          >
            <Image source={item.image} backgroundColor="transparent" style={styles.picture} />
            <Text numberOfLines={2} style={[styles.title, { color: tokens.TEXT.REGULAR }]}>
              {item.title}
            </Text>
          </Press>
        ))}
      </HorizontalItemList>
    </DefaultBlock>
  );
}

/**
 * The title's minimum height reserves the same room under short and long titles, and it is the
 * part that the list's height adds to the picture. Half the picture size as the radius turns the
 * square placeholder into a circle.
 */
const styles = StyleSheet.create({
  item: { width: CATEGORY_SIZE.width, alignItems: 'center' },
  picture: { width: CATEGORY_SIZE.pictureSize, height: CATEGORY_SIZE.pictureSize },
  title: {
    width: CATEGORY_SIZE.width,
    minHeight: CATEGORY_SIZE.titleHeight,
    fontSize: 12,
    textAlign: 'center',
  },
  skeletonPicture: { borderRadius: CATEGORY_SIZE.pictureSize / 2 },
  skeletonTitle: { width: '80%', height: 20, marginTop: 10 },
});

/**
 * Built once when the module loads, because it depends on no props. It reads the styles straight
 * away, so it has to stay below them: above, it would throw a ReferenceError. The ten cells may be
 * wider than the screen, as the list cuts off what doesn't fit.
 */
const SKELETON = Array.from({ length: 10 }, (_, index) => index).map((cell) => (
  <View key={cell} style={styles.item}>
    <Skeleton style={[styles.picture, styles.skeletonPicture]} />
    <Skeleton style={styles.skeletonTitle} />
  </View>
));
