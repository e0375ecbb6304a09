import { normalizeSearchTerm } from '@mirvela/data/src/articles/searchTerm';
import type {
  ArticleCategory,
  ArticleCommentRecord,
  ArticleDetailPayload,
  ArticleFilters,
  ArticleListItem,
} from '@mirvela/data/src/articles/types';
import { defineDomain, errorResponse, type GatewayRequest, paginate, type Query } from '../../domain.ts';
import { keysToSnake } from '../../keyCase.ts';
import { COMMENTS, getArticleTitle, READER_NAMES } from './texts.ts';

type Comment = ArticleCommentRecord & { article: number; published: boolean };

type State = {
  saved: Set<number>;
  /** Her votes, by article. */
  votes: Map<number, boolean>;
  comments: Comment[];
};

const HOUR = 60 * 60 * 1000;
const ARTICLES = 90;
const SUGGESTED = 8;
const NEWEST = 5;
const SAVED = 'ذخیره‌شده‌ها';

const FILTERS: ArticleFilters = {
  healthTopic: ['تغذیه', 'خواب', 'پوست'],
  readingLevel: ['ساده', 'تخصصی'],
  savedItems: [SAVED],
};

const CATEGORIES: ArticleCategory[] = [
  { children: [{ title: 'قاعدگی' }, { title: 'درد پریود' }] },
  { children: [{ title: 'تخمدان' }] },
  { children: [] },
  { children: [{ title: 'بارداری' }, { title: 'باروری' }] },
  { children: [{ title: 'یائسگی' }] },
  { children: [{ title: 'سلامت روان' }, { title: 'ورزش' }] },
];
const CATEGORIES_A_PAGE = 4;
const TITLES = CATEGORIES.flatMap(({ children = [] }) => children.map(({ title }) => title));

const pick = <Item>(items: Item[], index: number) => items[index % items.length] as Item;

/** Now and then something is missing, as in the real lists. */
const articleOf = (id: number, { saved }: State): ArticleListItem => ({
  id,
  title: getArticleTitle(id),
  image: `/pictures/article-${id}-600x600.png`,
  readingTime: id % 9 === 5 ? 0 : 3 + (id % 8),
  endorser:
    id % 7 === 4
      ? undefined
      : { avatar: `/pictures/avatar-${id % 12}-300x300.png`, name: `دکتر ${pick(READER_NAMES, id)} راد` },
  categoryInfo: id % 5 === 3 ? undefined : { title: pick(TITLES, id) },
  saved: saved.has(id),
});

const IDS = Array.from({ length: ARTICLES }, (_, index) => index + 1);

/** Whether an article belongs under a label of a filter. */
const LABELLED: Record<string, (article: ArticleListItem, label: string) => boolean> = {
  health_topic: ({ id }, label) => pick(FILTERS.healthTopic ?? [], id) === label,
  reading_level: ({ id }, label) => pick(FILTERS.readingLevel ?? [], id >> 1) === label,
  saved_items: ({ saved }, label) => label === SAVED && saved === true,
  category: ({ categoryInfo }, label) => categoryInfo?.title === label,
};

function find({ search = '', ...query }: Query, state: State) {
  const term = normalizeSearchTerm(search);
  return IDS.map((id) => articleOf(id, state)).filter(
    (article) =>
      normalizeSearchTerm(article.title).includes(term) &&
      Object.entries(LABELLED).every(
        ([key, holds]) => !query[key] || query[key].split(',').some((label) => holds(article, label)),
      ),
  );
}

/** The whole list names all filters, any other only those that it holds. */
function filtersIn(found: ArticleListItem[]) {
  if (found.length === ARTICLES) return FILTERS;
  const held = Object.entries(keysToSnake(FILTERS) as ArticleFilters).map(([key, labels]) => [
    key,
    labels.filter((label) => found.some((article) => LABELLED[key]?.(article, label))),
  ]);
  return Object.fromEntries(held.filter(([, labels = []]) => labels.length > 0));
}

/** How many others have voted: few enough that her own vote shows. */
function percentLike(id: number, { votes }: State) {
  const others = 12 + (id % 5);
  const useful = others - 2 - (id % 3);
  const own = votes.get(id);
  return Math.round(((useful + Number(own === true)) / (others + Number(own !== undefined))) * 100);
}

const articleIn = (id: unknown) => IDS.find((known) => String(known) === String(id));
const refuseArticle = () => errorResponse(404, 'این مقاله پیدا نشد.');

const publishedOf = (id: number | undefined, { comments }: State): ArticleCommentRecord[] =>
  comments
    .filter(({ article, published }) => published && article === id)
    .map(({ article: _article, published: _published, ...comment }) => comment);

const seededComments = (now: number): Comment[] =>
  Array.from({ length: 46 }, (_, index) => ({
    id: 700 + index,
    article: 7,
    published: true,
    comment: pick(COMMENTS, index),
    registrationDate: new Date(now - (index + 1) * 7 * HOUR).toISOString(),
    reported: false,
    profile: { firstName: pick(READER_NAMES, index), avatar: `/pictures/avatar-${index % 12}-300x300.png` },
    isAnonymous: index === 2,
  }));

/** Answers for the article that a body names. */
const forPost =
  (answer: (id: number, request: GatewayRequest, state: State) => unknown) =>
  (request: GatewayRequest, state: State) => {
    const id = articleIn(request.body.post);
    return id === undefined ? refuseArticle() : answer(id, request, state);
  };

/** What there is to read. The pages of the articles stand with the other pages that the app shows inside. */
export const articles = defineDomain<State>({
  name: 'articles',
  seed: (_seed, world) => ({ saved: new Set(), votes: new Map(), comments: seededComments(world.now()) }),
  routes: {
    'GET v2/insights/'(request, state) {
      const all = find(request.query, state);
      const found = paginate(request, all);
      return found.previous ? found : { ...found, filters: filtersIn(all) };
    },

    'GET v2/insights/category/': (request) =>
      paginate({ ...request, query: { ...request.query, limit: String(CATEGORIES_A_PAGE) } }, CATEGORIES),

    'GET v2/insights/suggestions/': (_request, state) =>
      IDS.slice(0, SUGGESTED).map((id) => articleOf(id, state)),

    'GET v2/insights/:id/details/'(
      { params },
      state,
    ): ArticleDetailPayload | ReturnType<typeof errorResponse> {
      const id = articleIn(params.id);
      if (id === undefined) return refuseArticle();
      return {
        saved: state.saved.has(id),
        liked: state.votes.get(id) ?? null,
        percentLike: percentLike(id, state),
        percentLikeText: 'درصد از خوانندگان این مقاله را مفید دانستند',
        comments: publishedOf(id, state).slice(0, NEWEST),
      };
    },

    'POST v2/insights/save/': forPost((id, _request, { saved }) => {
      if (!saved.delete(id)) saved.add(id);
      return {};
    }),

    'POST v2/insights/like/': forPost((id, { body }, { votes }) => {
      if (typeof body.liked !== 'boolean') return errorResponse(400, 'رأی درست نیست.');
      votes.set(id, body.liked);
      return {};
    }),

    'POST v2/insights/seen/': forPost(() => ({})),

    'GET v2/comments/:id/': (request, state) =>
      paginate(request, publishedOf(articleIn(request.params.id), state)),

    'POST v2/comments/:id/'({ params, body }, state, world) {
      const article = articleIn(params.id);
      if (article === undefined) return refuseArticle();
      if (typeof body.comment !== 'string' || !body.comment.trim())
        return errorResponse(400, 'متن نظر را بنویسید.');
      state.comments.unshift({
        id: 1000 + state.comments.length,
        article,
        published: false,
        comment: body.comment,
        registrationDate: new Date(world.now()).toISOString(),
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
