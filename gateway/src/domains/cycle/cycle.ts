import type { AccountProfile } from '@mirvela/data/src/account/types';
import { toCamelCase } from '@mirvela/data/src/client/keyCase';
import type { DaySymptomRecord } from '@mirvela/data/src/cycle/types';
import { dayNumberToDateString, getTehranDate, isDateString, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { type CycleInput, createHomeData } from './rules.ts';
import { symptomGroups } from './symptoms.ts';

export type CycleState = {
  /** The days on which the user has logged bleeding, as "2025-12-22". */
  bleedingDays: Set<string>;
  symptoms: Record<string, DaySymptomRecord>;
  inactiveSymptomGroupIds: number[];
  pregnant: boolean;
  /** The user's answers to the onboarding questions. The profile contains them, too. */
  onboardingAnswers: NonNullable<AccountProfile['onboardingQuestions']>;
};

const DEFAULT_PERIOD_LENGTH = 5;
const DEFAULT_CYCLE_LENGTH = 28;

/**
 * For each seed: how many days before the reset the user's periods started. In "late", the next period is overdue. In
 * "stale", the user hasn't logged a period for months.
 */
const PERIOD_STARTS_BY_SEED: Record<string, number[]> = {
  cycle: [122, 96, 65, 37, 9],
  late: [86, 58, 30],
  stale: [199, 171, 143],
  new: [],
  pregnant: [122, 96],
};

function createCycleState(seed: string, now: number): CycleState {
  const today = toDayNumber(getTehranDate(now));
  const periodStarts = (PERIOD_STARTS_BY_SEED[seed] ?? PERIOD_STARTS_BY_SEED.cycle ?? []).map(
    (daysAgo) => today - daysAgo,
  );
  const periodDays = periodStarts.flatMap((start) =>
    Array.from({ length: DEFAULT_PERIOD_LENGTH }, (_, day) => start + day),
  );
  const onboardingAnswers = {
    onboardFirstDayLastPeriod: dayNumberToDateString(periodStarts[0] ?? today),
    onboardLastPeriodLength: String(DEFAULT_PERIOD_LENGTH),
    onboardAverageCycleLength: String(DEFAULT_CYCLE_LENGTH),
    onboardBirthdate: '1375',
  };
  return {
    bleedingDays: new Set(periodDays.map(dayNumberToDateString)),
    symptoms: {},
    inactiveSymptomGroupIds: symptomGroups.filter((group) => !group.isActive).map((group) => group.id),
    pregnant: seed === 'pregnant',
    onboardingAnswers: periodStarts.length ? onboardingAnswers : {},
  };
}

/** Converts symptom values to the type that the symptom list uses. The app sends 2, but the list has the text "2". */
function normalizeSymptomValues(record: DaySymptomRecord): DaySymptomRecord {
  const entries = Object.entries(record).map(([key, values = []]) => {
    const choices = symptomGroups.find((group) => toCamelCase(group.key) === key)?.choices ?? [];
    const toChoiceValue = (value: number | string) =>
      choices.find((choice) => Number(choice.value) === Number(value))?.value ?? value;
    return [key, values.map(toChoiceValue)];
  });
  return Object.fromEntries(entries);
}

/** Collects the data from which the cycles, the calendar and the report are calculated. */
export const getCycleInput = (
  { onboardingAnswers, bleedingDays, symptoms, pregnant }: CycleState,
  simulation: Simulation,
): CycleInput => ({
  bleedingDays,
  symptoms,
  pregnant,
  today: getTehranDate(simulation.now()),
  periodLength: Number(onboardingAnswers.onboardLastPeriodLength) || DEFAULT_PERIOD_LENGTH,
  cycleLength: Number(onboardingAnswers.onboardAverageCycleLength) || DEFAULT_CYCLE_LENGTH,
});

const createInvalidDateError = () => errorResponse(400, 'تاریخ درست نیست.');

/** The user's cycle: logged periods and symptoms, and the home page and calendar that are calculated from them. */
export const cycle = defineDomain<CycleState>({
  name: 'cycle',
  seedNames: Object.keys(PERIOD_STARTS_BY_SEED),
  createState: (seed, simulation) => createCycleState(seed, simulation.now()),
  routes: {
    'GET v2/period/': (_request, state, simulation) => {
      const { homepage, calendar } = createHomeData(getCycleInput(state, simulation));
      const symptoms = symptomGroups.map((group) => ({
        ...group,
        isActive: !state.inactiveSymptomGroupIds.includes(group.id),
      }));
      return { homepage: { ...homepage, symptoms }, calendar };
    },

    'POST v2/period/': ({ body }, state) => {
      const { added = [], deleted = [] } = body;
      if (![...added, ...deleted].every(isDateString)) return createInvalidDateError();
      for (const day of deleted) state.bleedingDays.delete(day);
      for (const day of added) state.bleedingDays.add(day);
      state.pregnant = false;
    },

    'POST v2/period/symptom/': ({ body }, state) => {
      if (!Object.keys(body).every(isDateString)) return createInvalidDateError();
      for (const day of Object.keys(body)) state.symptoms[day] = normalizeSymptomValues(body[day]);
    },

    'POST v2/period/symptom/settings/': ({ body }, state) => {
      state.inactiveSymptomGroupIds = body.inactiveSymptoms ?? [];
    },

    'PUT v1/users/me/pregnancy/': ({ body }, state) => {
      state.pregnant = body.pregnant === true;
    },
  },
});
