import type { AccountProfile } from '@mirvela/data/src/account/types';
import { toCamelCase } from '@mirvela/data/src/client/keyCase';
import type { DaySymptomRecord } from '@mirvela/data/src/cycle/types';
import { fromDayNumber, getTehranDate, isDateString, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse } from '../../domain.ts';
import type { World } from '../../world.ts';
import { type CycleFacts, createHomeData } from './rules.ts';
import { symptomGroups } from './symptoms.ts';

export type CycleState = {
  /** The days on which she logged bleeding. */
  bleedingDays: Set<string>;
  symptoms: Record<string, DaySymptomRecord>;
  inactiveGroups: number[];
  pregnant: boolean;
  /** Her answers to the questions of the first start, which her profile shows. */
  answers: NonNullable<AccountProfile['onboardingQuestions']>;
};

const PERIOD_LENGTH = 5;
const CYCLE_LENGTH = 28;

/** The first days of her periods, in days before the seed is loaded. */
const seeds: Record<string, number[]> = {
  cycle: [122, 96, 65, 37, 9],
  late: [86, 58, 30],
  stale: [199, 171, 143],
  new: [],
  pregnant: [122, 96],
};

function seed(name: string, now: number): CycleState {
  const today = toDayNumber(getTehranDate(now));
  const starts = (seeds[name] ?? seeds.cycle ?? []).map((distance) => today - distance);
  const days = starts.flatMap((start) => Array.from({ length: PERIOD_LENGTH }, (_, day) => start + day));
  const answers = {
    onboardFirstDayLastPeriod: fromDayNumber(starts[0] ?? today),
    onboardLastPeriodLength: String(PERIOD_LENGTH),
    onboardAverageCycleLength: String(CYCLE_LENGTH),
    onboardBirthdate: '1375',
  };
  return {
    bleedingDays: new Set(days.map(fromDayNumber)),
    symptoms: {},
    inactiveGroups: symptomGroups.filter((group) => !group.isActive).map((group) => group.id),
    pregnant: name === 'pregnant',
    answers: starts.length ? answers : {},
  };
}

/** A day comes back with its values as the catalogue writes them, some of them as texts. */
function asListed(record: DaySymptomRecord): DaySymptomRecord {
  const entries = Object.entries(record).map(([key, values = []]) => {
    const choices = symptomGroups.find((group) => toCamelCase(group.key) === key)?.choices ?? [];
    const listed = (value: number | string) =>
      choices.find((choice) => Number(choice.value) === Number(value))?.value ?? value;
    return [key, values.map(listed)];
  });
  return Object.fromEntries(entries);
}

/** What follows from her days is worked out from these. */
export const getCycleFacts = (
  { answers, bleedingDays, symptoms, pregnant }: CycleState,
  world: World,
): CycleFacts => ({
  bleedingDays,
  symptoms,
  pregnant,
  today: getTehranDate(world.now()),
  periodLength: Number(answers.onboardLastPeriodLength) || PERIOD_LENGTH,
  cycleLength: Number(answers.onboardAverageCycleLength) || CYCLE_LENGTH,
});

const refuseDate = () => errorResponse(400, 'تاریخ درست نیست.');

/** Her cycle: what she logs, and the home page and calendar that follow from it. */
export const cycle = defineDomain<CycleState>({
  name: 'cycle',
  seeds: Object.keys(seeds),
  seed: (name, world) => seed(name, world.now()),
  routes: {
    'GET v2/period/': (_request, state, world) => {
      const { homepage, calendar } = createHomeData(getCycleFacts(state, world));
      const symptoms = symptomGroups.map((group) => ({
        ...group,
        isActive: !state.inactiveGroups.includes(group.id),
      }));
      return { homepage: { ...homepage, symptoms }, calendar };
    },

    'POST v2/period/': ({ body }, state) => {
      const { added = [], deleted = [] } = body;
      if (![...added, ...deleted].every(isDateString)) return refuseDate();
      for (const day of deleted) state.bleedingDays.delete(day);
      for (const day of added) state.bleedingDays.add(day);
      state.pregnant = false;
    },

    'POST v2/period/symptom/': ({ body }, state) => {
      if (!Object.keys(body).every(isDateString)) return refuseDate();
      for (const day of Object.keys(body)) state.symptoms[day] = asListed(body[day]);
    },

    'POST v2/period/symptom/settings/': ({ body }, state) => {
      state.inactiveGroups = body.inactiveSymptoms ?? [];
    },

    'PUT v1/users/me/pregnancy/': ({ body }, state) => {
      state.pregnant = body.pregnant === true;
    },
  },
});
