import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { StoryList } from '../../stories/StoryList';
import { HorizontalArticles } from './HorizontalArticles';

/** What is new below the dial. */
export const HomeRows = () => (
  <>
    <LocalErrorBoundary>
      <StoryList />
    </LocalErrorBoundary>
    <LocalErrorBoundary>
      <HorizontalArticles />
    </LocalErrorBoundary>
  </>
);
