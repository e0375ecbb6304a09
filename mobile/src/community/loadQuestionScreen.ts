/**
 * Downloads the question screen. Prefetching and navigation must use this same function to share the downloaded code.
 */
export const loadQuestionScreen = () =>
  import('./question/CommunityPost').then(({ CommunityPost }) => CommunityPost);
