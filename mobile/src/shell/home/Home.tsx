import { loadWithRetry } from '@mirvela/core';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { useIsDelayOver } from '@mirvela/ui/src/basics/useIsDelayOver';
import { Page } from '@mirvela/ui/src/page/Page';
import { lazy, Suspense } from 'react';
import { StyleSheet } from 'react-native';
import { PeriodCycle } from '../../cycle/dial/PeriodCycle';
import { HomeBanner } from './HomeBanner';
import { HomeHeader } from './HomeHeader';

const LazyStoriesAndArticles = lazy(async () => ({
  default: (await loadWithRetry(() => import('./HomeStoriesAndArticles'))).HomeStoriesAndArticles,
}));

/** The first tab. It shows the user's cycle first and loads the stories and articles below it a moment later. */
export function Home() {
  const { featureStates } = useFeatureFlag();
  const shouldRenderStoriesAndArticles = useIsDelayOver();
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      style={styles.page}
      header={<HomeHeader />}
      isUnderConstruction={featureStates[FeatureFlagType.HomeUnderConstruction] === FeatureFlagState.Flagged}
    >
      <HomeBanner />
      <PeriodCycle />
      <Suspense fallback={null}>{shouldRenderStoriesAndArticles && <LazyStoriesAndArticles />}</Suspense>
    </Page>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: PAGE.TAB_BOTTOM_PADDING } });
