import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { StoryList } from '../../stories/StoryList';
import { HorizontalArticles } from './HorizontalArticles';

/**
 * The stories and articles below the cycle. Each row has its own error boundary, so that one error hides only one row.
 */
export const HomeStoriesAndArticles = () => (
  <>
    <LocalErrorBoundary>
      <StoryList />
    </LocalErrorBoundary>
    <LocalErrorBoundary>
      <HorizontalArticles />
    </LocalErrorBoundary>
  </>
);
