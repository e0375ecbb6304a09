/*
 * Each constant pairs a set of fixed values with a type of the same name, so one import serves
 * both as value and as type. `as const` keeps the literal types; without it they would widen to
 * `string` or `number`.
 */
import type { ValueOf } from '../valueOf';

export const CommunityUserGroup = {
  Doctor: 3,
  Support: 1,
  Person: 2,
} as const;
export type CommunityUserGroup = ValueOf<typeof CommunityUserGroup>;

export const CommunityLayoutSection = {
  CATEGORY: 'category',
  COLLECTION: 'collection',
  BANNER: 'banner',
  QUESTION_LIST: 'question_list',
  AD_BANNER: 'ad_banner',
} as const;
export type CommunityLayoutSection = ValueOf<typeof CommunityLayoutSection>;

/**
 * `CommunitySection.type` names only the values of `CommunityLayoutSection`, so `RICH_TEXT` and
 * `CATEGORY_HEADER` fit it just through its open string part.
 */
export const CommunityWebLayoutSection = {
  CATEGORY: 'category',
  COLLECTION: 'collection',
  BANNER: 'banner',
  QUESTION_LIST: 'question_list',
  RICH_TEXT: 'rich_text',
  CATEGORY_HEADER: 'category_header',
} as const;
export type CommunityWebLayoutSection = ValueOf<typeof CommunityWebLayoutSection>;

export const CommunityLayoutSlug = {
  HOME_PAGE: 'home_page_v2',
} as const;
export type CommunityLayoutSlug = ValueOf<typeof CommunityLayoutSlug>;

export const CommunityQuestionSort = {
  Newest: 'newest',
  Comments: 'comments',
  Oldest: 'oldest',
} as const;
export type CommunityQuestionSort = ValueOf<typeof CommunityQuestionSort>;

export const CommunityCommentSort = {
  Newest: 'newest',
  Oldest: 'oldest',
  Best: 'best',
} as const;
export type CommunityCommentSort = ValueOf<typeof CommunityCommentSort>;

/**
 * These numbers don't reach the server: `sendReaction` takes `reaction` out of the body and picks
 * POST for `Add`, DELETE otherwise.
 */
export const EmojiReactions = {
  Add: 1,
  Remove: 0,
} as const;
export type EmojiReactions = ValueOf<typeof EmojiReactions>;
