import { isTouchDevice, MAX_CONTAINER_WIDTH, SCROLL_BAR_PADDING } from '@mirvela/core';
import { useCommunityCollection } from '@mirvela/data/src/community/layouts';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { pushTo } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Carousel } from '@mirvela/ui/src/media/Carousel';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { openPost } from '../cards/openPost';
import { PostCard } from '../cards/PostCard';
import { toApiPath } from './paths';
import { Section } from './Section';
import type { SectionProps } from './sectionProps';
import { CollectionSkeleton } from './skeletons';

const GAP = 20;
/** As high as a card with an expert and two lines. */
const CARD = 170;

/** Some questions that belong together, and the way to all of them. */
export function Collection({ id, title, description, url, hideCategory, hasPadding }: SectionProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COLLECTION' });
  const { data, isLoading } = useCommunityCollection(true, toApiPath(url));
  const width = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) - 80;
  const questions = data?.questions ?? [];
  const slot = questions.length > 1 && [styles.slot, { width, maxWidth: width }];
  return (
    <Section
      {...{ title, description, hasPadding, isLoading }}
      leftAction={
        data?.showMore && (
          <Button
            type="text"
            label={t('SHOW_ALL')}
            leftIcon={{ name: 'ChevronLeft', size: 18 }}
            onPress={() => pushTo('CommunityCollection', { sectionId: id })}
          />
        )
      }
    >
      {isLoading && (
        <View style={styles.waiting}>
          <CollectionSkeleton />
        </View>
      )}
      {questions.length > 0 && (
        <Carousel
          data={questions}
          itemWidth={width + GAP}
          renderItem={({ item }) => (
            <View style={slot}>
              <PostCard {...item} hideCategory={hideCategory} onPress={openPost} style={styles.card} />
            </View>
          )}
        />
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  // The carousel leaves a little less room at its right end than the page has.
  slot: { flexGrow: 1, minHeight: CARD, marginRight: 4, marginLeft: GAP - 4 },
  card: { flexGrow: 1 },
  // What the carousel has under its cards.
  waiting: { minHeight: CARD + 25 + (isTouchDevice ? 0 : SCROLL_BAR_PADDING + 15) },
});
