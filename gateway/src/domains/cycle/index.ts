export { cycleAnalysis } from './analysis.ts';
export { cycle } from './cycle.ts';
