/*
 * Provides the labelled sort and filter choices for comments. `text` is bound to the `fa`
 * translations and the labels are looked up once, when the module loads, so a later language
 * change doesn't affect them.
 */
import i18n, { Namespace } from '@mirvela/i18n';
import { CommunityCommentSort } from './enums';

const text = i18n.getFixedT('fa', Namespace.FetchApi, 'COMMUNITY');

export const COMMUNITY_COMMENT_SORT_ITEMS = [
  { label: text('SORT.NEWEST'), value: CommunityCommentSort.Newest },
  { label: text('SORT.OLDEST'), value: CommunityCommentSort.Oldest },
  { label: text('SORT.BEST'), value: CommunityCommentSort.Best },
];
export type CommentSortItem = (typeof COMMUNITY_COMMENT_SORT_ITEMS)[number];

const DOCTORS = { label: text('FILTER.DOCTOR_COMMENTS'), value: 'doctor_comments' };
const HERS = { label: text('FILTER.MY_COMMENTS'), value: 'my_comment' };
/**
 * `value` is inferred as `string`, not as a literal, so `DOCTORS` fits this type too.
 */
export type CommentFilterItem = typeof HERS;

/** What a question's comments can be narrowed by. Doctors answer where the experts are asked. */
export const COMMUNITY_COMMENT_FILTER_ITEMS = (showDoctorFilter: boolean): CommentFilterItem[] =>
  showDoctorFilter ? [DOCTORS, HERS] : [HERS];
