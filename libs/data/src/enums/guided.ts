/*
 * Defines the texts that tell apart filters, survey questions and assistant steps, each as a
 * constant object and a type of the same name.
 */
import type { ValueOf } from './valueOf';

/**
 * Two values differ from their keys: `MultipleChoiceFilter` is 'ChoiceInFilter', and
 * `ModelMultipleChoiceFilter` is 'NumberInFilter'. Compare with the values, not with key names.
 */
export const FilterTypes = {
  ChoiceFilter: 'ChoiceFilter',
  MultipleChoiceFilter: 'ChoiceInFilter',
  ModelMultipleChoiceFilter: 'NumberInFilter',
  NumberFilter: 'NumberFilter',
  BooleanFilter: 'BooleanFilter',
} as const;
export type FilterTypes = ValueOf<typeof FilterTypes>;

export const SurveyQuestionTypeEnum = {
  Single: 'single',
  Multi: 'multi',
  ShortText: 'short_text',
  LongText: 'long_text',
  Range: 'range',
} as const;
export type SurveyQuestionTypeEnum = ValueOf<typeof SurveyQuestionTypeEnum>;

export const AssistSessionKind = {
  SingleChoice: 'single_choice',
  Info: 'info',
  Text: 'text',
} as const;
export type AssistSessionKind = ValueOf<typeof AssistSessionKind>;
