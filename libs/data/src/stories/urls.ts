/**
 * Server paths for stories; `seen/` and `clicked/` are suffixes, as in
 * `v2/media/story/context/7/seen/`.
 */
export const STORY_URLS = {
  STORY_LIST: 'v2/media/story/',
  STORY_CONTEXT: 'v2/media/story/context/',
  STORY_CONTEXT_SEEN: 'seen/',
  STORY_LINK_CLICK: 'clicked/',
};
