import { normalizeSearchTerm } from '@mirvela/data/src/articles/searchTerm';
import type {
  ArticleCategory,
  ArticleCommentRecord,
  ArticleDetailPayload,
  ArticleFilters,
  ArticleListItem,
} from '@mirvela/data/src/articles/types';
import { defineDomain, errorResponse, type GatewayRequest, paginate, type Query } from '../../domain.ts';
import { keysToSnakeCase } from '../../keyCase.ts';
import { COMMENTS, getArticlePictureName, getArticleTitle, READER_NAMES } from './texts.ts';

/** New comments aren't published, because the editors have to check them first. */
type Comment = ArticleCommentRecord & { articleId: number; isPublished: boolean };

type ArticlesState = {
  savedArticleIds: Set<number>;
  /** The user's votes by article id. `true` means that the user found the article useful. */
  usefulVotesByArticleId: Map<number, boolean>;
  comments: Comment[];
};

const HOUR_MS = 60 * 60 * 1000;
const ARTICLE_COUNT = 90;
const SUGGESTED_ARTICLE_COUNT = 8;
const NEWEST_COMMENT_COUNT = 5;
const SAVED_LABEL = 'ذخیره‌شده‌ها';

const FILTERS: ArticleFilters = {
  healthTopic: ['تغذیه', 'خواب', 'پوست'],
  readingLevel: ['ساده', 'تخصصی'],
  savedItems: [SAVED_LABEL],
};

const CATEGORIES: ArticleCategory[] = [
  { children: [{ title: 'قاعدگی' }, { title: 'درد پریود' }] },
  { children: [{ title: 'تخمدان' }] },
  { children: [] },
  { children: [{ title: 'بارداری' }, { title: 'باروری' }] },
  { children: [{ title: 'یائسگی' }] },
  { children: [{ title: 'سلامت روان' }, { title: 'ورزش' }] },
];
const CATEGORIES_PER_PAGE = 4;
const CATEGORY_TITLES = CATEGORIES.flatMap(({ children = [] }) => children.map(({ title }) => title));

const pickCyclically = <Item>(items: Item[], index: number) => items[index % items.length] as Item;

/** Some articles have no reading time, endorser or category, because the real server sometimes omits them, too. */
const createArticle = (id: number, { savedArticleIds }: ArticlesState): ArticleListItem => ({
  id,
  title: getArticleTitle(id),
  image: `/pictures/${getArticlePictureName(id)}-600x600.png`,
  readingTime: id % 9 === 5 ? 0 : 3 + (id % 8),
  endorser:
    id % 7 === 4
      ? undefined
      : {
          avatar: `/pictures/doctor-${id % READER_NAMES.length}-300x300.png`,
          name: `دکتر ${pickCyclically(READER_NAMES, id)} راد`,
        },
  categoryInfo: id % 5 === 3 ? undefined : { title: pickCyclically(CATEGORY_TITLES, id) },
  saved: savedArticleIds.has(id),
});

const ARTICLE_IDS = Array.from({ length: ARTICLE_COUNT }, (_, index) => index + 1);

/** Functions that check whether an article matches a filter. The keys are the query parameters of the list. */
const FILTER_MATCHERS: Record<string, (article: ArticleListItem, label: string) => boolean> = {
  health_topic: ({ id }, label) => pickCyclically(FILTERS.healthTopic ?? [], id) === label,
  reading_level: ({ id }, label) => pickCyclically(FILTERS.readingLevel ?? [], id >> 1) === label,
  saved_items: ({ saved }, label) => label === SAVED_LABEL && saved === true,
  category: ({ categoryInfo }, label) => categoryInfo?.title === label,
};

function findArticles({ search = '', ...query }: Query, state: ArticlesState) {
  const term = normalizeSearchTerm(search);
  return ARTICLE_IDS.map((id) => createArticle(id, state)).filter(
    (article) =>
      normalizeSearchTerm(article.title).includes(term) &&
      Object.entries(FILTER_MATCHERS).every(
        ([key, matches]) => !query[key] || query[key].split(',').some((label) => matches(article, label)),
      ),
  );
}

/** The full list offers all filters. A search result only offers filters that match at least one of its articles. */
function getAvailableFilters(matchingArticles: ArticleListItem[]) {
  if (matchingArticles.length === ARTICLE_COUNT) return FILTERS;
  const filters = Object.entries(keysToSnakeCase(FILTERS) as ArticleFilters).map(([key, labels]) => [
    key,
    labels.filter((label) => matchingArticles.some((article) => FILTER_MATCHERS[key]?.(article, label))),
  ]);
  return Object.fromEntries(filters.filter(([, labels = []]) => labels.length > 0));
}

/** Percentage of readers who found the article useful. There are few votes, so the user's own vote changes it. */
function getUsefulVotePercentage(id: number, { usefulVotesByArticleId }: ArticlesState) {
  const otherVoteCount = 12 + (id % 5);
  const otherUsefulVoteCount = otherVoteCount - 2 - (id % 3);
  const ownVote = usefulVotesByArticleId.get(id);
  return Math.round(
    ((otherUsefulVoteCount + Number(ownVote === true)) / (otherVoteCount + Number(ownVote !== undefined))) *
      100,
  );
}

const findArticleId = (id: unknown) => ARTICLE_IDS.find((articleId) => String(articleId) === String(id));
const articleNotFound = () => errorResponse(404, 'این مقاله پیدا نشد.');

const getPublishedComments = (id: number | undefined, { comments }: ArticlesState): ArticleCommentRecord[] =>
  comments
    .filter(({ articleId, isPublished }) => isPublished && articleId === id)
    .map(({ articleId: _article, isPublished: _published, ...comment }) => comment);

const createComments = (now: number): Comment[] =>
  Array.from({ length: 46 }, (_, index) => ({
    id: 700 + index,
    articleId: 7,
    isPublished: true,
    comment: pickCyclically(COMMENTS, index),
    registrationDate: new Date(now - (index + 1) * 7 * HOUR_MS).toISOString(),
    reported: false,
    profile: {
      firstName: pickCyclically(READER_NAMES, index),
      avatar: `/pictures/avatar-${index % 12}-300x300.png`,
    },
    isAnonymous: index === 2,
  }));

/** Wraps a route whose body contains an article id as `post`. Unknown ids get the status 404. */
const withArticleIdFromBody =
  (handle: (id: number, request: GatewayRequest, state: ArticlesState) => unknown) =>
  (request: GatewayRequest, state: ArticlesState) => {
    const id = findArticleId(request.body.post);
    return id === undefined ? articleNotFound() : handle(id, request, state);
  };

/** Article lists, votes, bookmarks and comments. The HTML pages with the articles' texts are in `frame/pages.ts`. */
export const articles = defineDomain<ArticlesState>({
  name: 'articles',
  createState: (_seed, simulation) => ({
    savedArticleIds: new Set(),
    usefulVotesByArticleId: new Map(),
    comments: createComments(simulation.now()),
  }),
  routes: {
    'GET v2/insights/'(request, state) {
      const matchingArticles = findArticles(request.query, state);
      const page = paginate(request, matchingArticles);
      return page.previous ? page : { ...page, filters: getAvailableFilters(matchingArticles) };
    },

    'GET v2/insights/category/': (request) =>
      paginate({ ...request, query: { ...request.query, limit: String(CATEGORIES_PER_PAGE) } }, CATEGORIES),

    'GET v2/insights/suggestions/': (_request, state) =>
      ARTICLE_IDS.slice(0, SUGGESTED_ARTICLE_COUNT).map((id) => createArticle(id, state)),

    'GET v2/insights/:id/details/'(
      { params },
      state,
    ): ArticleDetailPayload | ReturnType<typeof errorResponse> {
      const id = findArticleId(params.id);
      if (id === undefined) return articleNotFound();
      return {
        saved: state.savedArticleIds.has(id),
        liked: state.usefulVotesByArticleId.get(id) ?? null,
        percentLike: getUsefulVotePercentage(id, state),
        percentLikeText: 'درصد از خوانندگان این مقاله را مفید دانستند',
        comments: getPublishedComments(id, state).slice(0, NEWEST_COMMENT_COUNT),
      };
    },

    'POST v2/insights/save/': withArticleIdFromBody((id, _request, { savedArticleIds }) => {
      if (!savedArticleIds.delete(id)) savedArticleIds.add(id);
      return {};
    }),

    'POST v2/insights/like/': withArticleIdFromBody((id, { body }, { usefulVotesByArticleId }) => {
      if (typeof body.liked !== 'boolean') return errorResponse(400, 'رأی درست نیست.');
      usefulVotesByArticleId.set(id, body.liked);
      return {};
    }),

    'POST v2/insights/seen/': withArticleIdFromBody(() => ({})),

    'GET v2/comments/:id/': (request, state) =>
      paginate(request, getPublishedComments(findArticleId(request.params.id), state)),

    'POST v2/comments/:id/'({ params, body }, state, simulation) {
      const articleId = findArticleId(params.id);
      if (articleId === undefined) return articleNotFound();
      if (typeof body.comment !== 'string' || !body.comment.trim())
        return errorResponse(400, 'متن نظر را بنویسید.');
      state.comments.unshift({
        id: 1000 + state.comments.length,
        articleId,
        isPublished: false,
        comment: body.comment,
        registrationDate: new Date(simulation.now()).toISOString(),
        isAnonymous: body.isAnonymous === true,
      });
      return {};
    },

    'POST v2/comments/report/'({ body }, { comments }) {
      const comment = comments.find(({ id }) => String(id) === String(body.comment));
      if (!comment) return errorResponse(404, 'این نظر پیدا نشد.');
      comment.reported = !comment.reported;
      return {};
    },
  },
});
