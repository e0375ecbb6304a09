/*
 * Defines the kinds of survey question, both as runtime values and as a type.
 */
import type { ValueOf } from '../valueOf';

/**
 * Without `as const`, the values would widen to `string` and the type below would accept any text.
 */
export const SurveyQuestionTypeEnum = {
  Single: 'single',
  Multi: 'multi',
  ShortText: 'short_text',
  LongText: 'long_text',
  Range: 'range',
} as const;
export type SurveyQuestionTypeEnum = ValueOf<typeof SurveyQuestionTypeEnum>;
