import type { ValueOf } from '../valueOf';

export const AssistSessionKind = {
  SingleChoice: 'single_choice',
  Info: 'info',
  Text: 'text',
} as const;
export type AssistSessionKind = ValueOf<typeof AssistSessionKind>;
