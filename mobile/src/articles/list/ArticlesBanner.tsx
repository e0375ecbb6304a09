import { PAGE } from '@mirvela/ui/src/basics/page';
import { AdBanner } from '../../common/AdBanner';

/** Advertisement above the list of articles. If there is none for articles, it shows the one for insights. */
export const ArticlesBanner = () => (
  <AdBanner selectBanner={({ articles, insights }) => articles ?? insights} radius={12} style={bannerStyle} />
);

const bannerStyle = { marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 12 };
