import type { SurveyAnswer, SurveyNextReply, SurveyStartReply } from '@mirvela/data/src/survey/types';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { OrderDetailsDocument } from '@mirvela/shop/src/documents';
import { type AnyDomain, type GatewayRequest, GatewayResponse } from '../domain.ts';
import { TEST_ACCOUNT_ID } from '../simulation.ts';
import { TestControls } from '../testControls.ts';
import { chat } from './chat/chat.ts';
import { queryShop } from './shop/graphql/server.ts';
import { survey } from './survey.ts';

function setUp() {
  const { simulation } = new TestControls();
  const callRoute = (domain: AnyDomain, route: string, params: object, body: object = {}) => {
    const handle = domain.routes[route];
    if (typeof handle !== 'function') throw new Error(`No route ${route}`);
    return handle(
      { params, body, accountId: TEST_ACCOUNT_ID } as GatewayRequest,
      simulation.getState(domain),
      simulation,
    );
  };
  const startSurvey = (slug: string, integrationMeta: object) =>
    callRoute(survey, 'POST survey/v1/:slug/start/', { slug }, { integrationMeta }) as SurveyStartReply;
  const sendAnswer = (question: number, answer: SurveyAnswer, id = '1') =>
    callRoute(
      survey,
      'POST survey/v1/responses/:id/next/',
      { id },
      { question, ...answer },
    ) as SurveyNextReply;
  return { simulation, callRoute, startSurvey, sendAnswer };
}

test('changing an earlier answer deletes all answers after it', () => {
  const { callRoute, startSurvey, sendAnswer } = setUp();
  const getReservation = () =>
    callRoute(chat, 'GET telehealth/v3/reservations/:code/', { code: 'R102' }) as Reservation;
  const visitReference = { reservationCode: 'R102' };
  startSurvey('visit', visitReference);
  expect(sendAnswer(11, { numericAnswer: 5 })).toMatchObject({ progress: 33, nextQuestion: { id: 12 } });
  sendAnswer(12, { multiChoices: [1] });
  expect(sendAnswer(11, { numericAnswer: 1 })).toMatchObject({ progress: 25, nextQuestion: { id: 13 } });
  expect(sendAnswer(14, { selectedChoice: 1 })).toBeInstanceOf(GatewayResponse);
  sendAnswer(13, {});
  sendAnswer(12, { multiChoices: [1] });
  expect(getReservation().surveySlug).toBe('visit');
  expect(sendAnswer(14, { selectedChoice: 1 })).toMatchObject({ completed: true, progress: 100 });
  expect(startSurvey('visit', visitReference)).toMatchObject({ completed: true });
  expect(getReservation().surveySlug).toBeUndefined();
});

test('the order shows the rating of a product that the user has reviewed', async () => {
  const { simulation, startSurvey, sendAnswer } = setUp();
  const getOrderLines = async () =>
    (await queryShop(simulation, TEST_ACCOUNT_ID, OrderDetailsDocument, { code: 'SH-1077' })).orderByCode
      ?.lines ?? [];
  const lineIndex = (await getOrderLines()).findIndex(({ userReview }) => !userReview);
  const { variant } = (await getOrderLines())[lineIndex] ?? {};
  startSurvey('product', { orderCode: 'SH-1077', productId: variant?.product.id, variantId: variant?.id });
  sendAnswer(21, { numericAnswer: 4 });
  sendAnswer(22, { textAnswer: '' });
  expect((await getOrderLines())[lineIndex]?.userReview).toEqual({ rating: 4 });
});
