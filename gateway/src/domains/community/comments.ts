import { CommunityCommentSort, CommunityUserGroup } from '@mirvela/data/src/community/enums';
import type {
  CommunityCommentItem,
  CommunityEmoji,
  CommunityReportReason,
} from '@mirvela/data/src/community/types';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import { getQuestions } from './community.ts';
import { type Comment, createComments } from './threads.ts';

const EMOJIS: CommunityEmoji[] = [
  '2764-FE0F',
  '1F44D',
  '1F64F',
  '1F917',
  '1F339',
  '1F4AA',
  '1F602',
  '1F622',
  '1F62E',
  '1F914',
  '1F469-200D-2695-FE0F',
].map((emojiUnicode, index) => ({ id: index + 1, emojiUnicode }));

const REPORT_REASONS: CommunityReportReason[] = [
  { id: 1, title: 'توهین یا بی‌احترامی', requiresDescription: false },
  { id: 2, title: 'تبلیغ یا هرزنامه', requiresDescription: false },
  { id: 3, title: 'توصیه‌ی پزشکی خطرناک', requiresDescription: false },
  { id: 4, title: 'دلیل دیگر', requiresDescription: true },
];

const countReactions = ({ reactions }: Comment) =>
  Object.values(reactions).reduce((sum, accounts) => sum + accounts.length, 0);

const COMMENT_COMPARATORS: Record<string, (first: Comment, second: Comment) => number> = {
  [CommunityCommentSort.Newest]: (first, second) => second.id - first.id,
  [CommunityCommentSort.Oldest]: (first, second) => first.id - second.id,
  [CommunityCommentSort.Best]: (first, second) =>
    countReactions(second) - countReactions(first) || second.id - first.id,
};

/** Filters of the comment list, by their name in the query. A comment must match all selected filters. */
const COMMENT_FILTERS: Record<string, (comment: Comment, accountId: string) => boolean> = {
  my_comment: ({ accountId: authorId }, accountId) => String(authorId) === accountId,
  doctor_comments: ({ userGroup }) => userGroup === CommunityUserGroup.Doctor,
};

/** Returns a function that converts comments to the API's format. Each account sees its own reactions as selected. */
function createCommentConverter(accountId: string, comments: Comment[]) {
  return ({ topCommentId: _, rootId, reactions, ...comment }: Comment): CommunityCommentItem => {
    const usedReactions = Object.entries(reactions).filter(([, accounts]) => accounts.length > 0);
    return {
      ...comment,
      replyCount: comments.filter(
        ({ topCommentId, rootId }) => topCommentId === comment.id || rootId === comment.id,
      ).length,
      userReactionCount: Object.fromEntries(
        usedReactions.map(([emoji, accounts]) => [emoji, accounts.length]),
      ),
      selectedReactions: usedReactions
        .filter(([, accounts]) => accounts.includes(accountId))
        .map(([emoji]) => emoji),
      ...(rootId && { rootCommentText: comments.find(({ id }) => id === rootId)?.comment }),
    };
  };
}

const notFound = () => errorResponse(404, 'این نظر پیدا نشد.');

/** Comments on community questions, replies to them, and reactions. */
export const communityComments = defineDomain<Comment[]>({
  name: 'communityComments',
  isSharedByAllAccounts: true,
  createState: (_seed, simulation) => createComments(getQuestions(simulation), simulation.createdAt),
  routes: {
    'GET v2/community-v2/comment/question/'(request, comments) {
      const { question_id: questionId, sort = CommunityCommentSort.Newest, filter = '' } = request.query;
      const matchingComments = comments.filter(
        (comment) =>
          String(comment.questionId) === questionId &&
          !comment.topCommentId &&
          filter
            .split(',')
            .every((filterName) => COMMENT_FILTERS[filterName]?.(comment, request.accountId) ?? true),
      );
      const toResponse = createCommentConverter(request.accountId, comments);
      const page = paginate(request, matchingComments.toSorted(COMMENT_COMPARATORS[sort]));
      const results = page.results.map((topComment) => ({
        ...toResponse(topComment),
        relatedComments: comments
          .filter(({ topCommentId }) => topCommentId === topComment.id)
          .slice(0, 1)
          .map(toResponse),
      }));
      return { ...page, results };
    },

    'GET v2/community-v2/comment/:id/thread/'({ params, accountId }, comments) {
      const topComment = comments.find(({ id, topCommentId }) => String(id) === params.id && !topCommentId);
      return topComment ? createCommentConverter(accountId, comments)(topComment) : notFound();
    },

    'GET v2/community-v2/comment/:id/thread-list/'(request, comments) {
      const replies = comments.filter(({ topCommentId }) => String(topCommentId) === request.params.id);
      const page = paginate(request, replies.toSorted(COMMENT_COMPARATORS[CommunityCommentSort.Newest]));
      return { ...page, results: page.results.map(createCommentConverter(request.accountId, comments)) };
    },

    'POST v2/community-v2/comment/create'({ body, accountId }, comments, simulation) {
      const { comment, threadCommentId, rootCommentId } = body;
      const question = getQuestions(simulation).find(({ id }) => id === body.questionId);
      if (!comment || !question) return errorResponse(400, 'متن نظر یا پرسش آن مشخص نیست.');
      const now = new Date(simulation.now()).toISOString();
      const newComment: Comment = {
        id: Math.max(...comments.map(({ id }) => id)) + 1,
        questionId: question.id,
        topCommentId: threadCommentId,
        rootId: rootCommentId,
        accountId: Number(accountId),
        avatar: '',
        comment,
        userGroup: CommunityUserGroup.Person,
        publishedDate: now,
        registrationDate: now,
        reactions: {},
      };
      comments.push(newComment);
      question.totalComments += 1;
      return createCommentConverter(accountId, comments)(newComment);
    },

    'GET v2/community-v2/emojis/': () => EMOJIS,

    'POST v2/community-v2/emojis/reactions/'({ body, accountId }, comments) {
      const reactions = comments.find(({ id }) => id === body.commentId)?.reactions;
      if (!reactions || !EMOJIS.some(({ id }) => id === body.emojiId)) return notFound();
      const otherAccounts = (reactions[body.emojiId] ?? []).filter(
        (reactingAccount) => reactingAccount !== accountId,
      );
      reactions[body.emojiId] = [...otherAccounts, accountId];
      return {};
    },

    'DELETE v2/community-v2/emojis/reactions/'({ body, accountId }, comments) {
      const reactions = comments.find(({ id }) => id === body?.commentId)?.reactions;
      if (!reactions) return notFound();
      reactions[body.emojiId] = (reactions[body.emojiId] ?? []).filter(
        (reactingAccount) => reactingAccount !== accountId,
      );
      return {};
    },

    'GET v2/community/comments/report/reasons/': (request) => paginate(request, REPORT_REASONS),

    'POST v2/community/comments/report/'({ body }, comments) {
      const reason = REPORT_REASONS.find(({ id }) => id === body.reason);
      if (!comments.some(({ id }) => id === body.comment)) return notFound();
      if (!reason || (reason.requiresDescription && !body.description))
        return errorResponse(400, 'دلیل گزارش مشخص نیست.');
      return {};
    },
  },
});
