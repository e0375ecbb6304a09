/*
 * Shows the question list of one collection. The route supplies only the section's id, so the
 * title starts empty and the list reports it through `setTitle`.
 */
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useState } from 'react';
import { QuestionList } from '../sections/QuestionList';

export function CommunityCollection() {
  const { sectionId } = useParams('CommunityCollection');
  const [title, setTitle] = useState('');
  return (
    <Page hasHorizontalPadding={false} centered={false} header={<Header title={title} />}>
      <QuestionList isCollectionPage id={sectionId} hasPadding={false} setTitle={setTitle} isScrollable />
    </Page>
  );
}
