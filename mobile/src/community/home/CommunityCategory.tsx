import { useCommunityLayout } from '@mirvela/data/src/community/layouts';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { Sections } from '../sections/Sections';

/** All that the community has on one topic. */
export function CommunityCategory() {
  const { slug } = useParams('CommunityCategory');
  const { data: layout, isInitialLoading } = useCommunityLayout(true, String(slug));
  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={isInitialLoading}
      header={<Header title={layout?.title ?? ''} />}
    >
      {layout && <Sections isOfCategory sections={layout.sections} />}
    </Page>
  );
}
