import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { AdBanner } from '../../common/AdBanner';

/** Stands on the home page. */
export const HomeBanner = () => (
  <AdBanner
    selectBanner={({ home }) => home}
    onPress={() => Analytics.logEvent(AnalyticsEvents.AdBannerHomePageClick)}
    radius={8}
    style={PLACE}
  />
);

const PLACE = { padding: 16 };
