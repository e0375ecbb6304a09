import { SCROLL_BAR_PADDING } from '@mirvela/core';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useStories } from '@mirvela/data/src/stories/stories';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Strip } from '@mirvela/ui/src/basics/Strip';
import { PartBoundary } from '@mirvela/ui/src/error-boundary/PartBoundary';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PICTURE } from './pictures';
import { StoryItem } from './StoryItem';
import { StorySkeleton } from './StorySkeleton';
import { TILE_GAP } from './tile';
import { useImagePrefetching } from './useImagePrefetching';
import { useOpening } from './useOpening';

/** Today's stories, those that she hasn't seen yet first. */
export function StoryList() {
  const { featureStates } = useFeatureFlag();
  return featureStates[FeatureFlagType.HideStory] === FeatureFlagState.Flagged ? null : <Stories />;
}

function Stories() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.STORY.STORY_LIST' });
  const { tokens } = useTheme();
  const { data: stories, isLoading } = useStories();
  const { selected, open } = useOpening();
  const { prefetchMultiple } = useImagePrefetching(PICTURE);
  useEffect(() => {
    prefetchMultiple(stories.flatMap(({ contexts }) => contexts?.[0]?.file || []));
  }, [stories, prefetchMultiple]);

  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={[styles.title, { color: tokens.TEXT.REGULAR }]}>
        {t('TODAYS_TIPS')}
      </Text>
      {isLoading ? (
        <StorySkeleton />
      ) : (
        <Strip contentContainerStyle={styles.tiles}>
          {stories.map((story) => (
            <PartBoundary key={story.id} data={story}>
              <StoryItem
                storyData={story}
                name={t('TODAYS_TIPS')}
                loading={story.id === selected}
                onPress={() => open(story)}
              />
            </PartBoundary>
          ))}
        </Strip>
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
