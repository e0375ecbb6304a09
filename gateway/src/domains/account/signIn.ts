import { randomInt } from 'node:crypto';
import type { OnboardingAnswer } from '@mirvela/data/src/account/onboarding';
import { toCamelCase } from '@mirvela/data/src/client/keyCase';
import { dayNumberToDateString, getTehranDate, isDateString, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse, paginate } from '../../domain.ts';
import { type Simulation, TEST_ACCOUNT_ID } from '../../simulation.ts';
import { type CycleState, cycle } from '../cycle/cycle.ts';
import { account } from './account.ts';
import { getOnboardingQuestions } from './questions.ts';

type SignInState = {
  accountIds: string[];
  /** Unused codes. The key starts with the purpose, so that a code for signing in can't change an account. */
  codes: Map<string, string>;
};

type Contact = { field: 'phone' | 'email'; value: string };

function parseContact({ phone, email }: { phone?: unknown; email?: unknown }): Contact | undefined {
  if (typeof phone === 'string' && /^09\d{9}$/.test(phone)) return { field: 'phone', value: phone };
  if (typeof email === 'string' && email.includes('@')) return { field: 'email', value: email };
  return undefined;
}

const findAccountByContact = (
  { field, value }: Contact,
  { accountIds }: SignInState,
  simulation: Simulation,
) => accountIds.find((accountId) => simulation.getState(account, accountId).profile[field] === value);

function sendCode(purpose: string, { value }: Contact, { codes }: SignInState, simulation: Simulation) {
  const code = String(randomInt(10_000)).padStart(4, '0');
  codes.set(purpose + value, code);
  simulation.sendCode(value, code);
}

/** Checks a code. A correct code can't be used a second time. */
function redeemCode(purpose: string, { value }: Contact, code: unknown, { codes }: SignInState) {
  const isCorrect = codes.get(purpose + value) === code;
  if (isCorrect) codes.delete(purpose + value);
  return isCorrect;
}

const SIGN_IN_PURPOSE = 'sign-in ';
const invalidContactError = () => errorResponse(400, 'شماره موبایل یا ایمیل درست نیست.');
const invalidCodeError = () => errorResponse(400, 'کد تایید درست نیست.');

const FIRST_PERIOD_DAY_KEY = 'onboardFirstDayLastPeriod';
const DEFAULT_PERIOD_START_DAYS_AGO = 12;

/** Saves the period that the user has entered during onboarding. The first cycle begins with this period. */
function savePeriodDays({ bleedingDays, onboardingAnswers }: CycleState, firstDay: string) {
  const periodLength = Number(onboardingAnswers.onboardLastPeriodLength) || 5;
  for (let dayIndex = 0; dayIndex < periodLength; dayIndex += 1)
    bleedingDays.add(dayNumberToDateString(toDayNumber(firstDay) + dayIndex));
}

/** Handles sign-in codes, changes of the phone number or email address, and the onboarding questions. */
export const accountSignIn = defineDomain<SignInState>({
  name: 'accountSignIn',
  isSharedByAllAccounts: true,
  createState: () => ({ accountIds: [TEST_ACCOUNT_ID], codes: new Map() }),
  routes: {
    'POST v1/accounts/authentication/': {
      isPublic: true,
      handle({ body }, state, simulation) {
        const contact = parseContact(body);
        if (!contact) return invalidContactError();
        sendCode(SIGN_IN_PURPOSE, contact, state, simulation);
        return { signUp: !findAccountByContact(contact, state, simulation) };
      },
    },

    'POST v1/accounts/login/token/': {
      isPublic: true,
      handle({ body }, state, simulation) {
        const contact = parseContact(body);
        if (!contact || !redeemCode(SIGN_IN_PURPOSE, contact, body.otpCode, state)) return invalidCodeError();
        const existingAccountId = findAccountByContact(contact, state, simulation);
        if (existingAccountId) return simulation.sessions.issueTokens(existingAccountId);
        const newAccountId = String(Number(TEST_ACCOUNT_ID) + state.accountIds.length);
        state.accountIds.push(newAccountId);
        simulation.getState(account, newAccountId).profile[contact.field] = contact.value;
        return simulation.sessions.issueTokens(newAccountId);
      },
    },

    'PATCH v1/accounts/'({ body, accountId }, state, simulation) {
      const contact = parseContact(body);
      if (!contact) return invalidContactError();
      const purpose = `${body.delete ? 'remove' : 'add'} ${accountId} `;
      if (body.otpCode === undefined) return sendCode(purpose, contact, state, simulation);
      if (!redeemCode(purpose, contact, body.otpCode, state)) return invalidCodeError();
      simulation.getState(account, accountId).profile[contact.field] = body.delete ? '' : contact.value;
    },

    'GET v2/health/question/'(request, _state, simulation) {
      const { onboardingAnswers } = simulation.getState(cycle, request.accountId);
      const proposedFirstDay = dayNumberToDateString(
        toDayNumber(getTehranDate(simulation.now())) - DEFAULT_PERIOD_START_DAYS_AGO,
      );
      const questions = getOnboardingQuestions(proposedFirstDay).map((question) => ({
        ...question,
        answer: onboardingAnswers[toCamelCase(question.modelKey) as keyof typeof onboardingAnswers],
      }));
      return paginate(request, questions);
    },

    'POST v2/health/question/answer/'({ body, accountId }, _state, simulation) {
      const cycleState = simulation.getState(cycle, accountId);
      const onboardingAnswers = body as OnboardingAnswer[];
      const answers = Object.fromEntries(
        onboardingAnswers.map(({ modelKey, answer }) => [toCamelCase(modelKey), String(answer)]),
      );
      const firstDay = answers[FIRST_PERIOD_DAY_KEY];
      if (firstDay !== undefined && !isDateString(firstDay)) return errorResponse(400, 'تاریخ درست نیست.');
      Object.assign(cycleState.onboardingAnswers, answers);
      if (firstDay) savePeriodDays(cycleState, firstDay);
    },
  },
});
