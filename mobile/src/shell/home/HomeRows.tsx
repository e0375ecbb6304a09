import { PartBoundary } from '@mirvela/ui/src/error-boundary/PartBoundary';
import { StoryList } from '../../stories/StoryList';
import { HorizontalArticles } from './HorizontalArticles';

/** What is new below the dial. */
export const HomeRows = () => (
  <>
    <PartBoundary>
      <StoryList />
    </PartBoundary>
    <PartBoundary>
      <HorizontalArticles />
    </PartBoundary>
  </>
);
