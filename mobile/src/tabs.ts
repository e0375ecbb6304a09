import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { NavigationBadgeSlug } from '@mirvela/data/src/frame/enums';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { prefetchLayout } from '@mirvela/data/src/layouts/prefetchLayout';
import type { TabName } from '@mirvela/navigation';
import type { IconName } from '@mirvela/ui/src/icons/names';
import type { ScreenResources } from './common/lazyScreen';

export type TabEntry = ScreenResources & {
  name: TabName;
  /** Its label and its title in the texts of the tabs. */
  textKey: 'HOME' | 'E_COMMERCE' | 'TELEHEALTH' | 'COMMUNITY' | 'ARTICLES';
  icon: IconName;
  selectedIcon: IconName;
  badgeSlug: NavigationBadgeSlug;
  /** The flag that takes the tab away. */
  hiddenBy: FeatureFlagType;
};

/** The main tabs, from the right. */
// biome-ignore format: a line each, so that changes side by side don't meet
export const tabs: TabEntry[] = [
  { name: 'Home', textKey: 'HOME', icon: 'CycleBorder', selectedIcon: 'CycleFilled', badgeSlug: NavigationBadgeSlug.HOME, hiddenBy: FeatureFlagType.HideHome, load: () => import('./shell/home/Home').then(({ Home }) => Home) },
  { name: 'ECommerce', textKey: 'E_COMMERCE', icon: 'ECommerceBorder', selectedIcon: 'ECommerceFilled', badgeSlug: NavigationBadgeSlug.E_COMMERCE, hiddenBy: FeatureFlagType.HideECommerce, blocks: ['carousel', 'category', 'productCollection'], prefetchData: (_, experiments) => prefetchLayout(LayoutType.E_COMMERCE, 'homepage', experiments), load: () => import('./shop/home/ECommerce').then(({ ECommerce }) => ECommerce) },
  { name: 'Telehealth', textKey: 'TELEHEALTH', icon: 'TelehealthBorder', selectedIcon: 'TelehealthFilled', badgeSlug: NavigationBadgeSlug.TELEHEALTH, hiddenBy: FeatureFlagType.HideTelehealth, blocks: ['carousel', 'category', 'clinic-visit-feedback'], prefetchData: (_, experiments) => prefetchLayout(LayoutType.TELEHEALTH, 'homepage-v2', experiments), load: () => import('./telehealth/home/Telehealth').then(({ Telehealth }) => Telehealth) },
  { name: 'Community', textKey: 'COMMUNITY', icon: 'ForumBorder', selectedIcon: 'ForumFilled', badgeSlug: NavigationBadgeSlug.COMMUNITY, hiddenBy: FeatureFlagType.HideCommunity, load: () => import('./community/home/Community').then(({ Community }) => Community) },
  { name: 'Articles', textKey: 'ARTICLES', icon: 'ArticleBorder', selectedIcon: 'ArticleFilled', badgeSlug: NavigationBadgeSlug.ARTICLES, hiddenBy: FeatureFlagType.HideArticles, load: () => import('./articles/Articles').then(({ Articles }) => Articles) },
];
