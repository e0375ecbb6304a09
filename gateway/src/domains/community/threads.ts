import { LinkType } from '@mirvela/core/src/linkTarget';
import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { TEST_ACCOUNT_ID } from '../../simulation.ts';
import type { Question } from './questions.ts';
import { COMMENTS, DOCTOR_ANSWERS, MENSTRUAL_CUP_THREAD } from './texts.ts';

type CalculatedField =
  'replyCount' | 'userReactionCount' | 'selectedReactions' | 'relatedComments' | 'rootCommentText';

export type Comment = Omit<CommunityCommentItem, CalculatedField> & {
  /** Only set in replies: id of the top comment of the thread. */
  topCommentId?: number;
  /** Only set in replies: id of the comment that is answered. */
  rootId?: number;
  /** For each emoji id, the ids of the accounts that have reacted with this emoji. */
  reactions: Record<string, string[]>;
};

const HOUR_MS = 60 * 60 * 1000;
const UNKNOWN_DATE = '0001-01-01T00:00:00Z';

const pickCyclically = <Item>(items: Item[], index: number) => items[index % items.length] as Item;
const createAccountIds = (count: number) => Array.from({ length: count }, (_, index) => String(5000 + index));

const DOCTOR_AUTHOR = {
  userGroup: CommunityUserGroup.Doctor,
  accountId: 9001,
  avatar: '/pictures/doctor-1-200x200.png',
};
const SUPPORT_TEAM_AUTHOR = {
  userGroup: CommunityUserGroup.Support,
  accountId: 9000,
  avatar: '/pictures/team-200x200.png',
};
const CURRENT_USER = { accountId: Number(TEST_ACCOUNT_ID), avatar: '' };
const COMMENT_LINK = { url: '/doctors/12', urlType: LinkType.InApp };

/** Comments that differ from the generated ones: from doctors, the support team or the current user, or with links. */
const COMMENT_OVERRIDES: Record<number, Partial<Comment>> = {
  302: {
    ...DOCTOR_AUTHOR,
    comment: pickCyclically(DOCTOR_ANSWERS, 0),
    doctorTitle: 'دکتر مریم رضایی، متخصص زنان:',
  },
  304: CURRENT_USER,
  305: {
    ...DOCTOR_AUTHOR,
    avatar: '/pictures/doctor-2-200x200.png',
    comment: pickCyclically(DOCTOR_ANSWERS, 1),
    doctorTitle: 'دکتر نرگس کریمی، متخصص زنان:',
  },
  307: CURRENT_USER,
  308: {
    ...DOCTOR_AUTHOR,
    ...COMMENT_LINK,
    comment: pickCyclically(DOCTOR_ANSWERS, 2),
    doctorTitle: 'دکتر مریم رضایی، متخصص زنان:',
    topCommentId: 301,
    rootId: 301,
  },
  501: {
    comment: MENSTRUAL_CUP_THREAD.TOP_COMMENT,
    reactions: { 1: createAccountIds(12), 3: createAccountIds(4) },
  },
  // Replies to comment 501. They are the newest ones, so they are on the first page.
  641: { comment: MENSTRUAL_CUP_THREAD.SIZE_QUESTION },
  642: { comment: MENSTRUAL_CUP_THREAD.SIZE_ANSWER, rootId: 641, reactions: { 2: createAccountIds(3) } },
  643: { ...SUPPORT_TEAM_AUTHOR, ...COMMENT_LINK, url: '/articles', comment: MENSTRUAL_CUP_THREAD.SUPPORT },
  644: {
    ...DOCTOR_AUTHOR,
    avatar: '/pictures/experts-200x200.png',
    comment: MENSTRUAL_CUP_THREAD.SECOND_DOCTOR,
  },
  645: {
    ...DOCTOR_AUTHOR,
    ...COMMENT_LINK,
    avatar: '/pictures/doctor-3-200x200.png',
    comment: MENSTRUAL_CUP_THREAD.DOCTOR,
    doctorTitle: 'دکتر لیلا احمدی، متخصص زنان:',
  },
};

type CommentSeries = { questionId: number; firstId: number; commentCount: number; topCommentId?: number };

/** Creates comments at intervals of one hour. The newest is one hour old. */
const createCommentSeries = (
  { questionId, firstId, commentCount, topCommentId }: CommentSeries,
  now: number,
): Comment[] =>
  Array.from({ length: commentCount }, (_, index) => {
    const id = firstId + index;
    const publishedDate = new Date(now - (commentCount - index) * HOUR_MS).toISOString();
    return {
      id,
      questionId,
      ...(topCommentId && { topCommentId, rootId: topCommentId }),
      accountId: 2000 + (id % 300),
      avatar: id % 3 ? `/pictures/avatar-${id % 12}-200x200.png` : '',
      comment: pickCyclically(COMMENTS, id),
      userGroup: CommunityUserGroup.Person,
      publishedDate,
      registrationDate: id % 2 ? publishedDate : UNKNOWN_DATE,
      reactions: id % 4 === 1 ? { 1: createAccountIds(1 + (id % 5)) } : {},
      ...COMMENT_OVERRIDES[id],
    };
  });

const FIXED_COMMENT_SERIES: CommentSeries[] = [
  { questionId: 101, firstId: 301, commentCount: 8 },
  { questionId: 102, firstId: 457, commentCount: 45 },
  { questionId: 102, firstId: 601, commentCount: 45, topCommentId: 501 },
];

/** Creates as many comments for each question as its `totalComments` says. */
export function createComments(questions: Question[], now: number): Comment[] {
  const fixedComments = FIXED_COMMENT_SERIES.flatMap((series) => createCommentSeries(series, now));
  const otherComments = questions
    .filter(({ id }) => !FIXED_COMMENT_SERIES.some(({ questionId }) => questionId === id))
    .flatMap(({ id, totalComments }) =>
      createCommentSeries({ questionId: id, firstId: 100 * id, commentCount: totalComments }, now),
    );
  return [...fixedComments, ...otherComments];
}
