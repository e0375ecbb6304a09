import { randomInt } from 'node:crypto';
import type { OnboardingAnswer } from '@mirvela/data/src/account/onboarding';
import { toCamelCase } from '@mirvela/data/src/client/keyCase';
import { fromDayNumber, getTehranDate, isDateString, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import { SEED_ACCOUNT, type World } from '../../world.ts';
import { type CycleState, cycle } from '../cycle/cycle.ts';
import { account } from './account.ts';
import { getOnboardingQuestions } from './questions.ts';

type SignIn = {
  accounts: string[];
  /** The codes on their way, by what they are good for. */
  codes: Map<string, string>;
};

type Contact = { field: 'phone' | 'email'; value: string };

function contactOf({ phone, email }: { phone?: unknown; email?: unknown }): Contact | undefined {
  if (typeof phone === 'string' && /^09\d{9}$/.test(phone)) return { field: 'phone', value: phone };
  if (typeof email === 'string' && email.includes('@')) return { field: 'email', value: email };
  return undefined;
}

const ownerOf = ({ field, value }: Contact, { accounts }: SignIn, world: World) =>
  accounts.find((id) => world.state(account, id).profile[field] === value);

function sendCode(purpose: string, { value }: Contact, { codes }: SignIn, world: World) {
  const code = String(randomInt(10_000)).padStart(4, '0');
  codes.set(purpose + value, code);
  world.sendCode(value, code);
}

/** A code works once, and for what it was asked for. */
function takeCode(purpose: string, { value }: Contact, code: unknown, { codes }: SignIn) {
  const isRight = codes.get(purpose + value) === code;
  if (isRight) codes.delete(purpose + value);
  return isRight;
}

const SIGN_IN = 'sign-in ';
const refuseContact = () => errorResponse(400, 'شماره موبایل یا ایمیل درست نیست.');
const refuseCode = () => errorResponse(400, 'کد تایید درست نیست.');

const FIRST_DAY = 'onboardFirstDayLastPeriod';
const PROPOSED_DISTANCE = 12;

/** Her first day and its length begin the first cycle. */
function logPeriod({ bleedingDays, answers }: CycleState, firstDay: string) {
  const length = Number(answers.onboardLastPeriodLength) || 5;
  for (let day = 0; day < length; day += 1) bleedingDays.add(fromDayNumber(toDayNumber(firstDay) + day));
}

/** Signs users up and in by a code, changes how they can be reached, and asks new ones about their cycle. */
export const accountSignIn = defineDomain<SignIn>({
  name: 'accountSignIn',
  shared: true,
  seed: () => ({ accounts: [SEED_ACCOUNT], codes: new Map() }),
  routes: {
    'POST v1/accounts/authentication/': {
      isPublic: true,
      handle({ body }, state, world) {
        const contact = contactOf(body);
        if (!contact) return refuseContact();
        sendCode(SIGN_IN, contact, state, world);
        return { signUp: !ownerOf(contact, state, world) };
      },
    },

    'POST v1/accounts/login/token/': {
      isPublic: true,
      handle({ body }, state, world) {
        const contact = contactOf(body);
        if (!contact || !takeCode(SIGN_IN, contact, body.otpCode, state)) return refuseCode();
        const known = ownerOf(contact, state, world);
        if (known) return world.sessions.open(known);
        const id = String(Number(SEED_ACCOUNT) + state.accounts.length);
        state.accounts.push(id);
        world.state(account, id).profile[contact.field] = contact.value;
        return world.sessions.open(id);
      },
    },

    'PATCH v1/accounts/'({ body, account: id }, state, world) {
      const contact = contactOf(body);
      if (!contact) return refuseContact();
      const purpose = `${body.delete ? 'remove' : 'add'} ${id} `;
      if (body.otpCode === undefined) return sendCode(purpose, contact, state, world);
      if (!takeCode(purpose, contact, body.otpCode, state)) return refuseCode();
      world.state(account, id).profile[contact.field] = body.delete ? '' : contact.value;
    },

    'GET v2/health/question/'(request, _state, world) {
      const { answers } = world.state(cycle, request.account);
      const proposed = fromDayNumber(toDayNumber(getTehranDate(world.now())) - PROPOSED_DISTANCE);
      const questions = getOnboardingQuestions(proposed).map((question) => ({
        ...question,
        answer: answers[toCamelCase(question.modelKey) as keyof typeof answers],
      }));
      return paginate(request, questions);
    },

    'POST v2/health/question/answer/'({ body, account: id }, _state, world) {
      const state = world.state(cycle, id);
      const given = body as OnboardingAnswer[];
      const answers = Object.fromEntries(
        given.map(({ modelKey, answer }) => [toCamelCase(modelKey), String(answer)]),
      );
      const firstDay = answers[FIRST_DAY];
      if (firstDay !== undefined && !isDateString(firstDay)) return errorResponse(400, 'تاریخ درست نیست.');
      Object.assign(state.answers, answers);
      if (firstDay) logPeriod(state, firstDay);
    },
  },
});
