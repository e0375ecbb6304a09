import { randomUUID } from 'node:crypto';
import { toCamelCase } from '@mirvela/data/src/client/keyCase';
import type { AnalysisReport, ReportCycle } from '@mirvela/data/src/cycle/analysis';
import { dayNumberToDateString, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse, type GatewayRequest, unconvertedResponse } from '../../domain.ts';
import { createPdf } from '../../pdf.ts';
import type { Simulation } from '../../simulation.ts';
import { cycle, getCycleInput } from './cycle.ts';
import { type Cycle, type CycleInput, getCycles } from './rules.ts';
import { symptomGroups } from './symptoms.ts';

const REPORTED_CYCLE_COUNT = 6;
/** A symptom is frequent if the user has logged it on more days than this. */
const MAX_DAYS_OF_RARE_SYMPTOM = 3;

const getStartDate = ({ startDay }: Cycle) => `${dayNumberToDateString(startDay)}T00:00:00`;

const toReportCycle = (cycle: Cycle): ReportCycle => ({
  start: getStartDate(cycle),
  cycleLength: cycle.cycleLength,
  periodLength: cycle.periodLength,
  unusualCycle: cycle.cycleLength < 21 || cycle.cycleLength > 35,
  unusualPeriod: cycle.periodLength < 3 || cycle.periodLength > 8,
});

/** Returns the symptoms that the user has logged often since a day. Their order is that of the symptom list. */
function getFrequentSymptoms(symptoms: CycleInput['symptoms'], firstDayNumber: number) {
  const records = Object.entries(symptoms).flatMap(([day, record]) =>
    toDayNumber(day) >= firstDayNumber ? [record] : [],
  );
  return symptomGroups.flatMap((group) => {
    const choices = (group.choices ?? []).flatMap((choice) => {
      const isChosen = (value: number | string) => Number(value) === Number(choice.value);
      const count = records.filter((record) => record[toCamelCase(group.key)]?.some(isChosen)).length;
      return count > MAX_DAYS_OF_RARE_SYMPTOM ? [{ ...choice, count }] : [];
    });
    return choices.length ? [{ ...group, choices }] : [];
  });
}

export function createReport(cycleInput: CycleInput): AnalysisReport {
  const today = toDayNumber(cycleInput.today);
  const cycles = getCycles(cycleInput);
  // The last cycle is never complete. If it starts in the future, the cycle before it may not be complete either.
  const completeCycles = cycles
    .slice(0, -1)
    .filter(({ startDay, cycleLength }) => startDay + cycleLength - 1 <= today);
  const latestCycles = completeCycles.slice(-REPORTED_CYCLE_COUNT).reverse();
  const currentCycle = cycleInput.pregnant ? undefined : cycles.findLast(({ startDay }) => startDay <= today);
  const firstDayNumber = latestCycles[REPORTED_CYCLE_COUNT - 1]?.startDay ?? Number.NEGATIVE_INFINITY;
  return {
    cycles: {
      current: currentCycle
        ? { start: getStartDate(currentCycle), periodLength: currentCycle.periodLength }
        : {},
      latests: latestCycles.map(toReportCycle),
    },
    repetitiveSymptoms: getFrequentSymptoms(cycleInput.symptoms, firstDayNumber),
  };
}

const createReportForAccount = ({ accountId }: GatewayRequest, simulation: Simulation) =>
  createReport(getCycleInput(simulation.getState(cycle, accountId), simulation));

/** Reports about the user's past cycles: as data for the app, and as a PDF that the user can show to a doctor. */
export const cycleAnalysis = defineDomain<{ files: Map<string, Buffer> }>({
  name: 'cycleAnalysis',
  // The app downloads the PDF without an access token, so the route doesn't know the account. Only the random file name
  // protects the report.
  isSharedByAllAccounts: true,
  createState: () => ({ files: new Map() }),
  routes: {
    'GET v2/period/report/': (request, _state, simulation) => createReportForAccount(request, simulation),

    'GET v2/period/report/pdf/'(request, { files }, simulation) {
      const { latests: latestCycles } = createReportForAccount(request, simulation).cycles;
      if (!latestCycles.length) return {};
      const name = `${randomUUID()}.pdf`;
      const reportLines = latestCycles.map(
        ({ start = '', cycleLength, periodLength }) =>
          `${start.slice(0, 10)}: ${cycleLength} days, period ${periodLength} days`,
      );
      files.set(name, createPdf(['Mirvela: the latest cycles, by their first day', '', ...reportLines]));
      return { download: `http://${request.headers.host}/reports/${name}` };
    },

    'GET /reports/:name': {
      isPublic: true,
      handle({ params }, { files }) {
        const pdf = files.get(params.name ?? '');
        return pdf
          ? unconvertedResponse(pdf, { 'content-type': 'application/pdf' })
          : errorResponse(404, 'این گزارش پیدا نشد.');
      },
    },
  },
});
