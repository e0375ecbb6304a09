import { isTouchDevice, MAX_CONTAINER_WIDTH, SCROLL_BAR_PADDING } from '@mirvela/core';
import { useCommunityCollection } from '@mirvela/data/src/community/layouts';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { pushTo } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Carousel } from '@mirvela/ui/src/media/Carousel';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getPostUrl, openPost } from '../cards/openPost';
import { PostCard } from '../cards/PostCard';
import { removeApiPrefix } from './paths';
import { Section } from './Section';
import type { SectionProps } from './sectionProps';
import { CollectionSkeleton } from './skeletons';

const CARD_GAP = 20;
/** The height of a card that shows an expert and a two-line question. Smaller cards are stretched to it. */
const MIN_CARD_HEIGHT = 170;

/** A carousel with some questions of a collection. The button in its heading opens the full list. */
export function Collection({ id, title, description, url, hideCategory, hasPadding }: SectionProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COLLECTION' });
  const { data, isLoading } = useCommunityCollection(true, removeApiPrefix(url));
  const cardWidth = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) - 80;
  const questions = data?.questions ?? [];
  const cardSlotStyle = questions.length > 1 && [styles.cardSlot, { width: cardWidth, maxWidth: cardWidth }];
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
        <View style={styles.skeletonContainer}>
          <CollectionSkeleton />
        </View>
      )}
      {questions.length > 0 && (
        <Carousel
          data={questions}
          itemWidth={cardWidth + CARD_GAP}
          renderItem={({ item }) => (
            <View style={cardSlotStyle}>
              <PostCard
                {...item}
                hideCategory={hideCategory}
                href={getPostUrl(item.id)}
                onPress={openPost}
                style={styles.card}
              />
            </View>
          )}
        />
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  // The page has a padding of 20. The carousel already adds 16 of it on the right, so the cards add the other 4.
  cardSlot: { flexGrow: 1, minHeight: MIN_CARD_HEIGHT, marginRight: 4, marginLeft: CARD_GAP - 4 },
  card: { flexGrow: 1 },
  // The skeleton is as high as the loaded carousel, so that the sections below don't move when the cards appear.
  skeletonContainer: { minHeight: MIN_CARD_HEIGHT + 25 + (isTouchDevice ? 0 : SCROLL_BAR_PADDING + 15) },
});
