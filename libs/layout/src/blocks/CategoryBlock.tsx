import { AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Skeleton } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { BlockRow } from '../BlockRow';
import { useOpenItem } from '../clickEvents';
import { DefaultBlock } from '../DefaultBlock';
import { CATEGORY } from '../sizes';
import type { BlockProps } from '../types';

const EVENTS = {
  telehealth: AnalyticsEvents.THCategoryClick,
  'e-commerce': AnalyticsEvents.ECommerceSelectCategory,
};

/** Round pictures with a name each. */
export function CategoryBlock({ items = [], isLoading, isError, refetch, ...block }: BlockProps['category']) {
  const { tokens } = useTheme();
  const open = useOpenItem(block, EVENTS);
  return (
    <DefaultBlock {...block}>
      <BlockRow
        {...{ isLoading, isError, refetch }}
        gap={16}
        height={CATEGORY.picture + CATEGORY.titleHeight}
        skeleton={SKELETON}
      >
        {items.map((item, index) => (
          <Press
            key={item.id}
            role="link"
            fadeOnPress
            disabled={!item.link}
            onPress={() => open(item, index)}
            style={styles.item}
          >
            <Image source={item.image} backgroundColor="transparent" style={styles.picture} />
            <Text numberOfLines={2} style={[styles.title, { color: tokens.TEXT.REGULAR }]}>
              {item.title}
            </Text>
          </Press>
        ))}
      </BlockRow>
    </DefaultBlock>
  );
}

const styles = StyleSheet.create({
  item: { width: CATEGORY.width, alignItems: 'center' },
  picture: { width: CATEGORY.picture, height: CATEGORY.picture },
  title: { width: CATEGORY.width, minHeight: CATEGORY.titleHeight, fontSize: 12, textAlign: 'center' },
  round: { borderRadius: CATEGORY.picture / 2 },
  bar: { width: '80%', height: 20, marginTop: 10 },
});

const SKELETON = Array.from({ length: 10 }, (_, index) => index).map((cell) => (
  <View key={cell} style={styles.item}>
    <Skeleton style={[styles.picture, styles.round]} />
    <Skeleton style={styles.bar} />
  </View>
));
