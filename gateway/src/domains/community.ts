import { CommunityQuestionSort } from '@mirvela/data/src/community/enums';
import { defineDomain, page, refuse } from '../domain.ts';
import type { World } from '../world.ts';
import { cardOf, makeQuestions, type Question, wholeOf } from './communityQuestions.ts';

const ORDERS: Record<string, (one: Question, other: Question) => number> = {
  [CommunityQuestionSort.Newest]: (one, other) => other.id - one.id,
  [CommunityQuestionSort.Oldest]: (one, other) => one.id - other.id,
  [CommunityQuestionSort.Comments]: (one, other) => other.totalComments - one.totalComments,
};

/** What women ask each other, and their doctors. */
export const community = defineDomain<Question[]>({
  name: 'community',
  shared: true,
  seed: makeQuestions,
  routes: {
    'GET v2/community/questions/'(request, questions) {
      const { category, sort = CommunityQuestionSort.Newest } = request.query;
      const chosen = questions.filter((question) => !category || question.category === category);
      return page(request, chosen.toSorted(ORDERS[sort]).map(cardOf));
    },

    'GET v2/community/questions/search/': (request, questions) =>
      page(request, questions.filter(({ subject }) => subject.includes(request.query.q ?? '')).map(cardOf)),

    'GET v2/community/questions/:id/'({ params }, questions) {
      const question = questions.find(({ id }) => String(id) === params.id);
      return question ? wholeOf(question) : refuse(404, 'این پرسش پیدا نشد.');
    },
  },
});

/** The questions themselves, for whatever answers them. */
export const questionsOf = (world: World) => world.state(community);
