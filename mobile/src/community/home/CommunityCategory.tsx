/*
 * Shows the sections of one community category, chosen by the slug in the route. The layout query
 * supplies both the header's title and the sections, so the title is empty until the layout has
 * arrived.
 */
import { useCommunityLayout } from '@mirvela/data/src/community/layouts';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { CommunitySections } from '../sections/CommunitySections';

export function CommunityCategory() {
  const { slug } = useParams('CommunityCategory');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY_POST' });
  // `String` turns the route parameter into text, whatever type it arrives as.
  const layoutQuery = useCommunityLayout(true, String(slug));
  const { data: layout } = layoutQuery;
  return (
    <Page
      {...getPageState(layoutQuery, { notFoundMessage: t('GONE') })}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={layout?.title ?? ''} />}
    >
      {layout && <CommunitySections isCategoryPage sections={layout.sections} />}
    </Page>
  );
}
