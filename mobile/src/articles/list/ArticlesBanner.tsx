import { PAGE } from '@mirvela/ui/src/basics/page';
import { AdBanner } from '../../common/AdBanner';

/** Advertisement above the list of articles. If the server has none for articles, shows the one for insights. */
export const ArticlesBanner = () => (
  <AdBanner
    selectBanner={({ articles, insights }) => articles ?? insights}
    borderRadius={12}
    style={bannerStyle}
  />
);

const bannerStyle = { marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 12 };
