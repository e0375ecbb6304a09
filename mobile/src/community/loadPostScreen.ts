/** Fetches the screen of a question: on first use, or ahead while she looks at a list. */
export const loadPostScreen = () =>
  import('./question/CommunityPost').then(({ CommunityPost }) => CommunityPost);
