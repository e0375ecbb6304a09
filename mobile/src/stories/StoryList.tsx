/*
 * Shows the stories as a row of tiles under a heading, unless a feature flag hides them. While the
 * list loads, a skeleton takes the place of the tiles. Once stories arrive, the first picture of
 * each is fetched ahead, so that it can appear sooner when the story opens. A press goes to
 * `openStory`, which reports the story being opened through `openingStoryId`, and the matching
 * tile then shows itself as loading.
 */
import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useStories } from '@mirvela/data/src/stories/stories';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SLIDE_IMAGE_WIDTH } from './imageWidths';
import { StoryItem } from './StoryItem';
import { StorySkeleton } from './StorySkeleton';
import { useImagePrefetching } from './useImagePrefetching';
import { useOpenStory } from './useOpenStory';
import { TILE_GAP } from './useTileSize';

/** The row of today's stories on the home screen. The server can hide it with a feature flag. */
export function StoryList() {
  const { featureStates } = useFeatureFlag();
  // `Stories` is a separate component so that its hooks, and with them the loading of stories and
  // pictures, don't run while the row is hidden. Any state other than `Flagged`, even a missing
  // one, shows the row.
  return featureStates[FeatureFlagType.HideStory] === FeatureFlagState.Flagged ? null : <Stories />;
}

function Stories() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.STORY.STORY_LIST' });
  const { tokens } = useTheme();
  const { data: stories, isLoading } = useStories();
  const { openingStoryId, openStory } = useOpenStory();
  const { prefetchMultiple: prefetchImages } = useImagePrefetching(SLIDE_IMAGE_WIDTH);
  useEffect(() => {
    // `flatMap` drops the empty arrays, so stories without slides or without a first file are
    // skipped: files "a", none and "b" give ["a", "b"]. `prefetchImages` is memoized by width, so
    // the effect runs again only for a new `stories` value.
    prefetchImages(stories.flatMap(({ contexts }) => contexts?.[0]?.file || []));
  }, [stories, prefetchImages]);

  // Each tile has its own error boundary, so that one broken story doesn't take the whole row
  // down.
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={[styles.title, { color: tokens.TEXT.REGULAR }]}>
        {t('TODAYS_TIPS')}
      </Text>
      {isLoading ? (
        <StorySkeleton />
      ) : (
        <HorizontalScroll contentContainerStyle={styles.tiles}>
          {stories.map((story) => (
            <LocalErrorBoundary key={story.id} resetKey={story}>
              <StoryItem
                storyData={story}
                fallbackLabel={t('TODAYS_TIPS')}
                loading={story.id === openingStoryId}
                onPress={() => openStory(story)}
              />
            </LocalErrorBoundary>
          ))}
        </HorizontalScroll>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, paddingVertical: PAGE.PADDING.VERTICAL },
  title: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16 },
  tiles: {
    gap: TILE_GAP,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingBottom: SCROLL_BAR_PADDING,
  },
});
