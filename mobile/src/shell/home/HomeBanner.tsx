import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { AdBanner } from '../../common/AdBanner';

/** The advertising banner of the home screen. It is empty if the server has no banner for this screen. */
export const HomeBanner = () => (
  <AdBanner
    selectBanner={({ home }) => home}
    onPress={() => Analytics.logEvent(AnalyticsEvents.AdBannerHomePageClick)}
    borderRadius={8}
    style={BANNER_STYLE}
  />
);

const BANNER_STYLE = { padding: 16 };
