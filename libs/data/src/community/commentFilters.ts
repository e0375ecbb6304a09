import i18n, { Namespace } from '@mirvela/i18n';
import { CommunityCommentSort } from './enums';

const translate = i18n.getFixedT('fa', Namespace.FetchApi, 'COMMUNITY');

export const COMMUNITY_COMMENT_SORT_ITEMS = [
  { label: translate('SORT.NEWEST'), value: CommunityCommentSort.Newest },
  { label: translate('SORT.OLDEST'), value: CommunityCommentSort.Oldest },
  { label: translate('SORT.BEST'), value: CommunityCommentSort.Best },
];
export type CommentSortItem = (typeof COMMUNITY_COMMENT_SORT_ITEMS)[number];

const DOCTOR_COMMENTS = { label: translate('FILTER.DOCTOR_COMMENTS'), value: 'doctor_comments' };
const MY_COMMENTS = { label: translate('FILTER.MY_COMMENTS'), value: 'my_comment' };
export type CommentFilterItem = typeof MY_COMMENTS;

/**
 * Filters for the comments on a question. Doctors only comment on questions to experts, so other questions have no
 * doctor filter.
 */
export const COMMUNITY_COMMENT_FILTER_ITEMS = (showDoctorFilter: boolean): CommentFilterItem[] =>
  showDoctorFilter ? [DOCTOR_COMMENTS, MY_COMMENTS] : [MY_COMMENTS];
