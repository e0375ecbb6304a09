import type { SurveyAnswer, SurveyNextReply, SurveyStartReply } from '@mirvela/data/src/survey/types';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { OrderDetailsDocument } from '@mirvela/shop/src/documents';
import { Controls } from '../controls.ts';
import { type AnyDomain, type GatewayRequest, GatewayResponse } from '../domain.ts';
import { SEED_ACCOUNT } from '../world.ts';
import { chat } from './chat/chat.ts';
import { queryShop } from './shop/graphql/server.ts';
import { survey } from './survey.ts';

function load() {
  const { world } = new Controls();
  const call = (domain: AnyDomain, route: string, params: object, body: object = {}) => {
    const handle = domain.routes[route];
    if (typeof handle !== 'function') throw new Error(`No route ${route}`);
    return handle({ params, body, account: SEED_ACCOUNT } as GatewayRequest, world.state(domain), world);
  };
  const start = (slug: string, integrationMeta: object) =>
    call(survey, 'POST survey/v1/:slug/start/', { slug }, { integrationMeta }) as SurveyStartReply;
  const next = (question: number, answer: SurveyAnswer, id = '1') =>
    call(survey, 'POST survey/v1/responses/:id/next/', { id }, { question, ...answer }) as SurveyNextReply;
  return { world, call, start, next };
}

test('an answer that is sent again forgets those after it', () => {
  const { call, start, next } = load();
  const visit = () => call(chat, 'GET telehealth/v3/reservations/:code/', { code: 'R102' }) as Reservation;
  const about = { reservationCode: 'R102' };
  start('visit', about);
  expect(next(11, { numericAnswer: 5 })).toMatchObject({ progress: 33, nextQuestion: { id: 12 } });
  next(12, { multiChoices: [1] });
  expect(next(11, { numericAnswer: 1 })).toMatchObject({ progress: 25, nextQuestion: { id: 13 } });
  expect(next(14, { selectedChoice: 1 })).toBeInstanceOf(GatewayResponse);
  next(13, {});
  next(12, { multiChoices: [1] });
  expect(visit().surveySlug).toBe('visit');
  expect(next(14, { selectedChoice: 1 })).toMatchObject({ completed: true, progress: 100 });
  expect(start('visit', about)).toMatchObject({ completed: true });
  expect(visit().surveySlug).toBeUndefined();
});

test('a rated line of an order has its score', async () => {
  const { world, start, next } = load();
  const lines = async () =>
    (await queryShop(world, SEED_ACCOUNT, OrderDetailsDocument, { code: 'SH-1077' })).orderByCode?.lines ??
    [];
  const place = (await lines()).findIndex(({ userReview }) => !userReview);
  const { variant } = (await lines())[place] ?? {};
  start('product', { orderCode: 'SH-1077', productId: variant?.product.id, variantId: variant?.id });
  next(21, { numericAnswer: 4 });
  next(22, { textAnswer: '' });
  expect((await lines())[place]?.userReview).toEqual({ rating: 4 });
});
