import type {
  SurveyAnswer,
  SurveyQuestion,
  SurveySubject,
  SurveyThankYou,
} from '@mirvela/data/src/survey/types';
import { defineDomain, errorResponse } from '../domain.ts';
import { type Simulation, TEST_ACCOUNT_ID } from '../simulation.ts';

type Answers = Map<number, SurveyAnswer>;

type SurveyDefinition = {
  /** After a low rating, this can return an additional question. */
  getQuestions: (answers: Answers) => SurveyQuestion[];
  thankYou: SurveyThankYou;
};

const createRatingQuestion = (id: number, text: string) => ({
  id,
  questionType: 'range' as const,
  text,
  maxValue: 5,
});

const VISIT_QUESTIONS = {
  rating: createRatingQuestion(11, 'از مشاوره با پزشک چقدر راضی بودی؟'),
  complaint: {
    id: 13,
    questionType: 'long_text',
    text: 'چه چیزی آزارت داد؟',
    subtitle: 'هر چه بنویسی فقط به دست تیم پشتیبانی می‌رسد.',
  },
  priorities: {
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
  wouldReturn: {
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

const PRODUCT_QUESTIONS = {
  rating: { ...createRatingQuestion(21, 'به این کالا چه امتیازی می‌دهی؟'), minValue: 1 },
  comment: { id: 22, questionType: 'short_text', text: 'اگر نکته‌ای هست بنویس.' },
} satisfies Record<string, SurveyQuestion>;

const SURVEYS: Record<string, SurveyDefinition> = {
  visit: {
    getQuestions: (answers) => {
      const isUnhappy = (answers.get(VISIT_QUESTIONS.rating.id)?.numericAnswer ?? 5) < 3;
      return [
        VISIT_QUESTIONS.rating,
        ...(isUnhappy ? [VISIT_QUESTIONS.complaint] : []),
        VISIT_QUESTIONS.priorities,
        VISIT_QUESTIONS.wouldReturn,
      ];
    },
    thankYou: {
      imageUrl: '/pictures/thanks-296x324.png',
      title: 'ممنون که نظرت را گفتی',
      subtitle: 'نظر تو به ما کمک می‌کند مشاوره‌های بهتری فراهم کنیم.',
    },
  },
  product: {
    getQuestions: () => [PRODUCT_QUESTIONS.rating, PRODUCT_QUESTIONS.comment],
    thankYou: { title: 'ممنون که نظرت را گفتی', subtitle: 'نظر تو به خریداران دیگر کمک می‌کند.' },
  },
};

type SurveyResponse = {
  id: number;
  slug: string;
  surveySubject: SurveySubject;
  answers: Answers;
  completed: boolean;
  /** Timestamp of the last answer. */
  answeredAt?: number;
};

const isResponseFor = (response: SurveyResponse, slug: string, surveySubject: SurveySubject) => {
  const subjectKeys = Object.keys({ ...response.surveySubject, ...surveySubject });
  return (
    response.slug === slug &&
    subjectKeys.every(
      (subjectKey) => String(response.surveySubject[subjectKey]) === String(surveySubject[subjectKey]),
    )
  );
};

/** Whether the question allows the score, the selected choices or the text. */
function isValidAnswer(question: SurveyQuestion, answer: SurveyAnswer) {
  const {
    questionType,
    choices = [],
    minSelections = 0,
    maxSelections,
    minValue = 0,
    maxValue = 5,
  } = question;
  const choiceIds = choices.map(({ id }) => id);
  const selectedIds = answer.multiChoices ?? [answer.selectedChoice ?? []].flat();
  switch (questionType) {
    case 'range':
      return (
        Number(answer.numericAnswer) >= Number(minValue) && Number(answer.numericAnswer) <= Number(maxValue)
      );
    case 'single':
    case 'multi':
      return (
        selectedIds.every((id) => choiceIds.includes(id)) &&
        selectedIds.length >= Number(minSelections) &&
        selectedIds.length <= Number(maxSelections || choiceIds.length)
      );
    default:
      return typeof (answer.textAnswer ?? '') === 'string';
  }
}

/** Surveys about visits and products. The app receives one question at a time. */
export const survey = defineDomain<SurveyResponse[]>({
  name: 'survey',
  createState: () => [],
  routes: {
    'POST survey/v1/:slug/start/'({ params: { slug = '' }, body }, responses) {
      const surveyDefinition = SURVEYS[slug];
      if (!surveyDefinition) return errorResponse(404, 'این نظرسنجی پیدا نشد.');
      const surveySubject = body?.integrationMeta ?? {};
      const finishedResponse = responses.find(
        (response) => response.completed && isResponseFor(response, slug, surveySubject),
      );
      if (finishedResponse) return { completed: true, responseId: finishedResponse.id };
      const answers: Answers = new Map();
      const id = responses.push({ id: responses.length + 1, slug, surveySubject, answers, completed: false });
      return { completed: false, responseId: id, nextQuestion: surveyDefinition.getQuestions(answers)[0] };
    },

    'POST survey/v1/responses/:id/next/'({ params, body }, responses, simulation) {
      const surveyResponse = responses.find(({ id }) => String(id) === params.id);
      const surveyDefinition = SURVEYS[surveyResponse?.slug ?? ''];
      if (!surveyResponse || !surveyDefinition) return errorResponse(404, 'این نظرسنجی پیدا نشد.');
      const { question: id, ...answer } = body;
      const questionsBeforeUpdate = surveyDefinition.getQuestions(surveyResponse.answers);
      const questionIndex = questionsBeforeUpdate.findIndex((question) => question.id === id);
      const question = questionsBeforeUpdate[questionIndex];
      if (!question || questionIndex > surveyResponse.answers.size)
        return errorResponse(400, 'این پرسش از شما پرسیده نشده است.');
      if (!isValidAnswer(question, answer)) return errorResponse(400, 'این پاسخ پذیرفته نشد.');

      // The new answer may change which questions follow, so the answers to all later questions are deleted.
      for (const laterQuestion of questionsBeforeUpdate.slice(questionIndex))
        surveyResponse.answers.delete(Number(laterQuestion.id));
      surveyResponse.answers.set(id, answer);
      const questions = surveyDefinition.getQuestions(surveyResponse.answers);
      surveyResponse.completed = questionIndex + 1 === questions.length;
      surveyResponse.answeredAt = simulation.now();
      return {
        completed: surveyResponse.completed,
        progress: Math.round((100 * (questionIndex + 1)) / questions.length),
        nextQuestion: questions[questionIndex + 1],
      };
    },

    'GET telehealth/v3/thank-you/': ({ query }) =>
      SURVEYS[query.survey_slug ?? '']?.thankYou ?? errorResponse(404, 'این نظرسنجی پیدا نشد.'),
  },
});

/** Returns the rating and the text from a completed survey, or undefined if the user hasn't completed it. */
export function getSurveyResult(
  simulation: Simulation,
  slug: string,
  surveySubject: SurveySubject,
  accountId = TEST_ACCOUNT_ID,
) {
  const response = simulation
    .getState(survey, accountId)
    .find((surveyResponse) => surveyResponse.completed && isResponseFor(surveyResponse, slug, surveySubject));
  if (!response) return undefined;
  const answers = [...response.answers.values()];
  return {
    rating: answers.find(({ numericAnswer }) => numericAnswer !== undefined)?.numericAnswer,
    text: answers.find(({ textAnswer }) => textAnswer)?.textAnswer ?? '',
    time: response.answeredAt ?? simulation.now(),
  };
}

export const getSurveyRating = (...surveyParameters: Parameters<typeof getSurveyResult>) =>
  getSurveyResult(...surveyParameters)?.rating;
