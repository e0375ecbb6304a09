import { LinkType } from '@mirvela/core/src/linkTarget';
import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { SEED_ACCOUNT } from '../../world.ts';
import type { Question } from './questions.ts';
import { COMMENTS, CUP_THREAD, DOCTOR_ANSWERS } from './texts.ts';

type Counted =
  'replyCount' | 'userReactionCount' | 'selectedReactions' | 'relatedComments' | 'rootCommentText';

export type Comment = Omit<CommunityCommentItem, Counted> & {
  /** In a reply: its thread's first comment, and the one that it answers. */
  threadId?: number;
  rootId?: number;
  /** The accounts that reacted so, by emoji. */
  reactions: Record<string, string[]>;
};

const HOUR = 60 * 60 * 1000;
const NO_DATE = '0001-01-01T00:00:00Z';

const pick = <Item>(items: Item[], index: number) => items[index % items.length] as Item;
const accounts = (count: number) => Array.from({ length: count }, (_, index) => String(5000 + index));

const DOCTOR = {
  userGroup: CommunityUserGroup.Doctor,
  accountId: 9001,
  avatar: '/pictures/doctor-1-200x200.png',
};
const SUPPORT = {
  userGroup: CommunityUserGroup.Support,
  accountId: 9000,
  avatar: '/pictures/team-200x200.png',
};
const HERS = { accountId: Number(SEED_ACCOUNT), avatar: '' };
const LINK = { url: '/doctors/12', urlType: LinkType.InApp };

/** What single comments have of their own. */
const KNOWN: Record<number, Partial<Comment>> = {
  302: { ...DOCTOR, comment: pick(DOCTOR_ANSWERS, 0), doctorTitle: 'دکتر مریم رضایی، متخصص زنان:' },
  304: HERS,
  305: { ...DOCTOR, comment: pick(DOCTOR_ANSWERS, 1), doctorTitle: 'دکتر نرگس کریمی، متخصص زنان:' },
  307: HERS,
  308: {
    ...DOCTOR,
    ...LINK,
    comment: pick(DOCTOR_ANSWERS, 2),
    doctorTitle: 'دکتر مریم رضایی، متخصص زنان:',
    threadId: 301,
    rootId: 301,
  },
  501: { comment: CUP_THREAD.HEAD, reactions: { 1: accounts(12), 3: accounts(4) } },
  // The newest replies to it.
  641: { comment: CUP_THREAD.ASKED },
  642: { comment: CUP_THREAD.ANSWERED, rootId: 641, reactions: { 2: accounts(3) } },
  643: { ...SUPPORT, ...LINK, url: '/articles', comment: CUP_THREAD.SUPPORT },
  644: { ...DOCTOR, comment: CUP_THREAD.SECOND_DOCTOR },
  645: { ...DOCTOR, ...LINK, comment: CUP_THREAD.DOCTOR, doctorTitle: 'دکتر لیلا احمدی، متخصص زنان:' },
};

type Run = { questionId: number; first: number; count: number; threadId?: number };

/** Comments one after the other, the last of them an hour ago. */
const run = ({ questionId, first, count, threadId }: Run, now: number): Comment[] =>
  Array.from({ length: count }, (_, index) => {
    const id = first + index;
    const publishedDate = new Date(now - (count - index) * HOUR).toISOString();
    return {
      id,
      questionId,
      ...(threadId && { threadId, rootId: threadId }),
      accountId: 2000 + (id % 300),
      avatar: id % 3 ? `/pictures/avatar-${id % 12}-200x200.png` : '',
      comment: pick(COMMENTS, id),
      userGroup: CommunityUserGroup.Person,
      publishedDate,
      registrationDate: id % 2 ? publishedDate : NO_DATE,
      reactions: id % 4 === 1 ? { 1: accounts(1 + (id % 5)) } : {},
      ...KNOWN[id],
    };
  });

const KEPT: Run[] = [
  { questionId: 101, first: 301, count: 8 },
  { questionId: 102, first: 457, count: 45 },
  { questionId: 102, first: 601, count: 45, threadId: 501 },
];

/** As many as each question counts. */
export function makeComments(questions: Question[], now: number): Comment[] {
  const known = KEPT.flatMap((each) => run(each, now));
  const others = questions
    .filter(({ id }) => !KEPT.some(({ questionId }) => questionId === id))
    .flatMap(({ id, totalComments }) => run({ questionId: id, first: 100 * id, count: totalComments }, now));
  return [...known, ...others];
}
