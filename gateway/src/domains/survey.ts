import type {
  IntegrationMeta,
  SurveyAnswer,
  SurveyQuestion,
  SurveyThankYou,
} from '@mirvela/data/src/survey/types';
import { defineDomain, errorResponse } from '../domain.ts';
import { SEED_ACCOUNT, type World } from '../world.ts';

type Answers = Map<number, SurveyAnswer>;

type Survey = {
  /** What is asked on the way that her answers lead. */
  way: (answers: Answers) => SurveyQuestion[];
  thanks: SurveyThankYou;
};

const score = (id: number, text: string) => ({ id, questionType: 'range' as const, text, maxValue: 5 });

const VISIT = {
  score: score(11, 'از مشاوره با پزشک چقدر راضی بودی؟'),
  reason: {
    id: 13,
    questionType: 'long_text',
    text: 'چه چیزی آزارت داد؟',
    subtitle: 'هر چه بنویسی فقط به دست تیم پشتیبانی می‌رسد.',
  },
  merits: {
    id: 12,
    questionType: 'multi',
    text: 'کدام‌ها برایت مهم‌تر بود؟',
    subtitle: 'تا دو گزینه انتخاب کن.',
    choices: [
      { id: 1, text: 'رفتار پزشک' },
      { id: 2, text: 'سرعت پاسخ‌گویی' },
      { id: 3, text: 'روشن بودن توضیح‌ها' },
      { id: 4, text: 'هزینه‌ی مشاوره' },
    ],
    minSelections: 1,
    maxSelections: 2,
  },
  again: {
    id: 14,
    questionType: 'single',
    text: 'باز هم از این پزشک مشاوره می‌گیری؟',
    choices: [
      { id: 1, text: 'بله' },
      { id: 2, text: 'شاید' },
      { id: 3, text: 'نه' },
    ],
    minSelections: 1,
  },
} satisfies Record<string, SurveyQuestion>;

const PRODUCT = {
  score: { ...score(21, 'به این کالا چه امتیازی می‌دهی؟'), minValue: 1 },
  words: { id: 22, questionType: 'short_text', text: 'اگر نکته‌ای هست بنویس.' },
} satisfies Record<string, SurveyQuestion>;

const SURVEYS: Record<string, Survey> = {
  visit: {
    way: (answers) => {
      const isUnhappy = (answers.get(VISIT.score.id)?.numericAnswer ?? 5) < 3;
      return [VISIT.score, ...(isUnhappy ? [VISIT.reason] : []), VISIT.merits, VISIT.again];
    },
    thanks: {
      imageUrl: '/pictures/thanks-296x324.png',
      title: 'ممنون که نظرت را گفتی',
      subtitle: 'نظر تو به ما کمک می‌کند مشاوره‌های بهتری فراهم کنیم.',
    },
  },
  product: {
    way: () => [PRODUCT.score, PRODUCT.words],
    thanks: { title: 'ممنون که نظرت را گفتی', subtitle: 'نظر تو به خریداران دیگر کمک می‌کند.' },
  },
};

type Response = {
  id: number;
  slug: string;
  meta: IntegrationMeta;
  answers: Answers;
  completed: boolean;
  /** When the last answer came. */
  time?: number;
};

const isAbout = (response: Response, slug: string, meta: IntegrationMeta) => {
  const names = Object.keys({ ...response.meta, ...meta });
  return response.slug === slug && names.every((name) => String(response.meta[name]) === String(meta[name]));
};

/** Whether an answer is one that the question takes. */
function fits(question: SurveyQuestion, answer: SurveyAnswer) {
  const {
    questionType,
    choices = [],
    minSelections = 0,
    maxSelections,
    minValue = 0,
    maxValue = 5,
  } = question;
  const ids = choices.map(({ id }) => id);
  const chosen = answer.multiChoices ?? [answer.selectedChoice ?? []].flat();
  switch (questionType) {
    case 'range':
      return (
        Number(answer.numericAnswer) >= Number(minValue) && Number(answer.numericAnswer) <= Number(maxValue)
      );
    case 'single':
    case 'multi':
      return (
        chosen.every((id) => ids.includes(id)) &&
        chosen.length >= Number(minSelections) &&
        chosen.length <= Number(maxSelections || ids.length)
      );
    default:
      return typeof (answer.textAnswer ?? '') === 'string';
  }
}

/** The surveys after a visit and about a product, a question at a time. */
export const survey = defineDomain<Response[]>({
  name: 'survey',
  seed: () => [],
  routes: {
    'POST survey/v1/:slug/start/'({ params: { slug = '' }, body }, responses) {
      const asked = SURVEYS[slug];
      if (!asked) return errorResponse(404, 'این نظرسنجی پیدا نشد.');
      const meta = body?.integrationMeta ?? {};
      const finished = responses.find((response) => response.completed && isAbout(response, slug, meta));
      if (finished) return { completed: true, responseId: finished.id };
      const answers: Answers = new Map();
      const id = responses.push({ id: responses.length + 1, slug, meta, answers, completed: false });
      return { completed: false, responseId: id, nextQuestion: asked.way(answers)[0] };
    },

    'POST survey/v1/responses/:id/next/'({ params, body }, responses, world) {
      const response = responses.find(({ id }) => String(id) === params.id);
      const asked = SURVEYS[response?.slug ?? ''];
      if (!response || !asked) return errorResponse(404, 'این نظرسنجی پیدا نشد.');
      const { question: id, ...answer } = body;
      const before = asked.way(response.answers);
      const place = before.findIndex((question) => question.id === id);
      const question = before[place];
      if (!question || place > response.answers.size)
        return errorResponse(400, 'این پرسش از شما پرسیده نشده است.');
      if (!fits(question, answer)) return errorResponse(400, 'این پاسخ پذیرفته نشد.');

      // Another answer may lead another way: what was said after it no longer counts.
      for (const later of before.slice(place)) response.answers.delete(Number(later.id));
      response.answers.set(id, answer);
      const way = asked.way(response.answers);
      response.completed = place + 1 === way.length;
      response.time = world.now();
      return {
        completed: response.completed,
        progress: Math.round((100 * (place + 1)) / way.length),
        nextQuestion: way[place + 1],
      };
    },

    'GET telehealth/v3/thank-you/': ({ query }) =>
      SURVEYS[query.survey_slug ?? '']?.thanks ?? errorResponse(404, 'این نظرسنجی پیدا نشد.'),
  },
});

/** What she answered in a finished survey about something: her score, her words and when. Undefined while she hasn't. */
export function getSurveyResult(world: World, slug: string, meta: IntegrationMeta, account = SEED_ACCOUNT) {
  const response = world.state(survey, account).find((one) => one.completed && isAbout(one, slug, meta));
  if (!response) return undefined;
  const answers = [...response.answers.values()];
  return {
    rating: answers.find(({ numericAnswer }) => numericAnswer !== undefined)?.numericAnswer,
    text: answers.find(({ textAnswer }) => textAnswer)?.textAnswer ?? '',
    time: response.time ?? world.now(),
  };
}

/** How she rated it. */
export const getSurveyRating = (...about: Parameters<typeof getSurveyResult>) =>
  getSurveyResult(...about)?.rating;
