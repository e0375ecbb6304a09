import { PAGE } from '@mirvela/ui/src/basics/page';
import { AdBanner } from '../../common/AdBanner';

/** Stands above the articles. */
export const ArticlesBanner = () => (
  <AdBanner selectBanner={({ articles, insights }) => articles ?? insights} radius={12} style={PLACE} />
);

const PLACE = { marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 12 };
