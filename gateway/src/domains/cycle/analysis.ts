import { randomUUID } from 'node:crypto';
import { toCamelCase } from '@mirvela/data/src/client/keyCase';
import type { AnalysisReport, ReportCycle } from '@mirvela/data/src/cycle/analysis';
import { fromDayNumber, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse, type GatewayRequest, rawResponse } from '../../domain.ts';
import { createPdf } from '../../pdf.ts';
import type { World } from '../../world.ts';
import { cycle, getCycleFacts } from './cycle.ts';
import { type Cycle, type CycleFacts, getCycles } from './rules.ts';
import { symptomGroups } from './symptoms.ts';

const REPORTED = 6;
/** A symptom that was logged on more days is a frequent one. */
const RARE = 3;

const startOf = ({ start }: Cycle) => `${fromDayNumber(start)}T00:00:00`;

const judged = (cycle: Cycle): ReportCycle => ({
  start: startOf(cycle),
  cycleLength: cycle.length,
  periodLength: cycle.period,
  unusualCycle: cycle.length < 21 || cycle.length > 35,
  unusualPeriod: cycle.period < 3 || cycle.period > 8,
});

/** The choices that she logged often since a day, in the order of the catalogue. */
function frequentSymptoms(symptoms: CycleFacts['symptoms'], since: number) {
  const records = Object.entries(symptoms).flatMap(([day, record]) =>
    toDayNumber(day) >= since ? [record] : [],
  );
  return symptomGroups.flatMap((group) => {
    const choices = group.choices.flatMap((choice) => {
      const isChosen = (value: number | string) => Number(value) === Number(choice.value);
      const count = records.filter((record) => record[toCamelCase(group.key)]?.some(isChosen)).length;
      return count > RARE ? [{ ...choice, count }] : [];
    });
    return choices.length ? [{ ...group, choices }] : [];
  });
}

export function createReport(facts: CycleFacts): AnalysisReport {
  const today = toDayNumber(facts.today);
  const cycles = getCycles(facts);
  // The last one has no end yet, and one that she logged ahead may leave the one before it open.
  const complete = cycles.slice(0, -1).filter(({ start, length }) => start + length - 1 <= today);
  const latests = complete.slice(-REPORTED).reverse();
  const running = facts.pregnant ? undefined : cycles.findLast(({ start }) => start <= today);
  const since = latests[REPORTED - 1]?.start ?? Number.NEGATIVE_INFINITY;
  return {
    cycles: {
      current: running ? { start: startOf(running), periodLength: running.period } : {},
      latests: latests.map(judged),
    },
    repetitiveSymptoms: frequentSymptoms(facts.symptoms, since),
  };
}

const reportFor = ({ account }: GatewayRequest, world: World) =>
  createReport(getCycleFacts(world.state(cycle, account), world));

/** What her past cycles have in common, and the same for her doctor. */
export const cycleAnalysis = defineDomain<{ files: Map<string, Buffer> }>({
  name: 'cycleAnalysis',
  // Whoever has a file's address may read it.
  shared: true,
  seed: () => ({ files: new Map() }),
  routes: {
    'GET v2/period/report/': (request, _state, world) => reportFor(request, world),

    'GET v2/period/report/pdf/'(request, { files }, world) {
      const { latests } = reportFor(request, world).cycles;
      if (!latests.length) return {};
      const name = `${randomUUID()}.pdf`;
      const lines = latests.map(
        ({ start, cycleLength, periodLength }) =>
          `${start.slice(0, 10)}: ${cycleLength} days, period ${periodLength} days`,
      );
      files.set(name, createPdf(['Mirvela: the latest cycles, by their first day', '', ...lines]));
      return { download: `http://${request.headers.host}/reports/${name}` };
    },

    'GET /reports/:name': {
      isPublic: true,
      handle({ params }, { files }) {
        const file = files.get(params.name ?? '');
        return file
          ? rawResponse(file, { 'content-type': 'application/pdf' })
          : errorResponse(404, 'این گزارش پیدا نشد.');
      },
    },
  },
});
