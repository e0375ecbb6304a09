import { StoryList } from '../../stories/StoryList';
import { HorizontalArticles } from './HorizontalArticles';

/** What is new below the dial. */
export const HomeRows = () => (
  <>
    <StoryList />
    <HorizontalArticles />
  </>
);
