import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { Page } from '@mirvela/ui/src/page/Page';
import { PeriodCycle } from '../../cycle/dial/PeriodCycle';
import { HomeBanner } from './HomeBanner';
import { HomeHeader } from './HomeHeader';

/** The first tab: where she stands in her cycle. */
export function Home() {
  const { featureStates } = useFeatureFlag();
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      header={<HomeHeader />}
      isUnderConstruction={featureStates[FeatureFlagType.HomeUnderConstruction] === FeatureFlagState.Flagged}
    >
      <HomeBanner />
      <PeriodCycle />
    </Page>
  );
}
