import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { NavigationBadgeSlug } from '@mirvela/data/src/frame/enums';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { prefetchLayout } from '@mirvela/data/src/layouts/prefetchLayout';
import type { TabName } from '@mirvela/navigation';
import type { IconName } from '@mirvela/ui/src/icons/names';
import type { ScreenResources } from './common/lazyScreen';

export type TabEntry = ScreenResources & {
  name: TabName;
  /** The translation key of the tab's label and of its browser title. */
  textKey: 'HOME' | 'E_COMMERCE' | 'TELEHEALTH' | 'COMMUNITY' | 'ARTICLES';
  icon: IconName;
  selectedIcon: IconName;
  /** The key of the tab's badge in the server's response. */
  badgeSlug: NavigationBadgeSlug;
  /** The tab is hidden if the server has set this feature flag. */
  hiddenByFlag: FeatureFlagType;
};

/** The main tabs, from right to left. `vite/getSourcePathsByScreen.mjs` parses these lines, so keep their format. */
// biome-ignore format: one line per entry, to avoid merge conflicts
export const tabs: TabEntry[] = [
  { name: 'Home', textKey: 'HOME', icon: 'CycleBorder', selectedIcon: 'CycleFilled', badgeSlug: NavigationBadgeSlug.HOME, hiddenByFlag: FeatureFlagType.HideHome, load: () => import('./shell/home/Home').then(({ Home }) => Home) },
  { name: 'ECommerce', textKey: 'E_COMMERCE', icon: 'ECommerceBorder', selectedIcon: 'ECommerceFilled', badgeSlug: NavigationBadgeSlug.E_COMMERCE, hiddenByFlag: FeatureFlagType.HideECommerce, topBlockTypes: ['carousel', 'category', 'productCollection'], prefetchData: (_, experiments) => prefetchLayout(LayoutType.E_COMMERCE, 'homepage', experiments), load: () => import('./shop/home/ECommerce').then(({ ECommerce }) => ECommerce) },
  { name: 'Telehealth', textKey: 'TELEHEALTH', icon: 'TelehealthBorder', selectedIcon: 'TelehealthFilled', badgeSlug: NavigationBadgeSlug.TELEHEALTH, hiddenByFlag: FeatureFlagType.HideTelehealth, topBlockTypes: ['carousel', 'category', 'clinic-visit-feedback'], prefetchData: (_, experiments) => prefetchLayout(LayoutType.TELEHEALTH, 'homepage-v2', experiments), load: () => import('./telehealth/home/Telehealth').then(({ Telehealth }) => Telehealth) },
  { name: 'Community', textKey: 'COMMUNITY', icon: 'ForumBorder', selectedIcon: 'ForumFilled', badgeSlug: NavigationBadgeSlug.COMMUNITY, hiddenByFlag: FeatureFlagType.HideCommunity, load: () => import('./community/home/Community').then(({ Community }) => Community) },
  { name: 'Articles', textKey: 'ARTICLES', icon: 'ArticleBorder', selectedIcon: 'ArticleFilled', badgeSlug: NavigationBadgeSlug.ARTICLES, hiddenByFlag: FeatureFlagType.HideArticles, load: () => import('./articles/Articles').then(({ Articles }) => Articles) },
];
