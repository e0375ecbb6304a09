import type { ValueOf } from '../valueOf';

export const CycleType = {
  Period: 'period',
  Ovulation: 'ovulation',
  PMS: 'pms',
  Extension: 'extension',
} as const;
export type CycleType = ValueOf<typeof CycleType>;
