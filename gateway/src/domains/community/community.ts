import { CommunityQuestionSort } from '@mirvela/data/src/community/enums';
import type { CommunityCategoryItem, CommunityCollectionPayload } from '@mirvela/data/src/community/types';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { BANNERS, COLLECTIONS, FAQ, LAYOUTS } from './pages.ts';
import { CATEGORIES, createQuestions, type Question, toQuestionCard, toQuestionDetail } from './questions.ts';

const QUESTION_COMPARATORS: Record<string, (first: Question, second: Question) => number> = {
  [CommunityQuestionSort.Newest]: (first, second) => second.id - first.id,
  [CommunityQuestionSort.Oldest]: (first, second) => first.id - second.id,
  [CommunityQuestionSort.Comments]: (first, second) => second.totalComments - first.totalComments,
};

const notFound = () => errorResponse(404, 'این صفحه پیدا نشد.');

/** Questions of the community. Their comments are in the domain `communityComments`. */
export const community = defineDomain<Question[]>({
  name: 'community',
  isSharedByAllAccounts: true,
  createState: createQuestions,
  routes: {
    'GET v2/community/layout/:slug': ({ params }) => LAYOUTS[params.slug ?? ''] ?? notFound(),

    'GET v2/community/category/': (): CommunityCategoryItem[] =>
      CATEGORIES.map(({ description: _, topics: __, ...category }) => category),

    'GET v2/community/banner/:id/': ({ params }) => BANNERS[params.id ?? ''] ?? notFound(),

    'GET v2/community/collection/:id/'({ params }, questions) {
      const collection = COLLECTIONS[params.id ?? ''];
      if (!collection) return notFound();
      const collectionQuestions = questions.filter(collection.matches);
      const payload: CommunityCollectionPayload = {
        questions: collectionQuestions.slice(0, 5).map(toQuestionCard),
        showMore: collectionQuestions.length > 5,
      };
      return payload;
    },

    'GET v2/community/collection/:id/questions/'(request, questions) {
      const collection = COLLECTIONS[request.params.id ?? ''];
      if (!collection) return notFound();
      return {
        title: collection.title,
        ...paginate(request, questions.filter(collection.matches).map(toQuestionCard)),
      };
    },

    'GET v2/community/questions/'(request, questions) {
      const { category, sort = CommunityQuestionSort.Newest } = request.query;
      const matchingQuestions = questions.filter(
        (question) => !category || category === 'all' || question.category === category,
      );
      return paginate(request, matchingQuestions.toSorted(QUESTION_COMPARATORS[sort]).map(toQuestionCard));
    },

    'GET v2/community/questions/search/': (request, questions) =>
      paginate(
        request,
        questions.filter(({ subject }) => subject.includes(request.query.q ?? '')).map(toQuestionCard),
      ),

    'GET v2/community/questions/:id/'({ params }, questions) {
      const question = questions.find(({ id }) => String(id) === params.id);
      return question ? toQuestionDetail(question) : notFound();
    },

    'GET v1/community/question/:id/faq/:faq/'(request, questions) {
      const { id, faq: faqId } = request.params;
      const hasFaq = questions.some(
        (question) => String(question.id) === id && String(question.faq?.id) === faqId,
      );
      return hasFaq ? paginate(request, FAQ) : notFound();
    },
  },
});

/** Returns the community's questions. The comments domain needs them to check and to count new comments. */
export const getQuestions = (simulation: Simulation) => simulation.getState(community);
