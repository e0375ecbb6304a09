import type { SurveyQuestionTypeEnum } from './enums';

/** Some servers write numbers as texts. */
type Count = number | string;

export type SurveyChoice = { id: number | string; text?: string };

export type SurveyQuestion = {
  id: number | string;
  questionType: SurveyQuestionTypeEnum;
  text?: string;
  subtitle?: string;
  choices?: SurveyChoice[];
  minSelections?: Count;
  /** 0 is no limit. */
  maxSelections?: Count;
  minValue?: Count;
  maxValue?: Count;
};

/** One of these, by the kind of the question. Empty until she has touched it. */
export type SurveyAnswer = {
  selectedChoice?: number | string | null;
  /** In the order in which they were chosen. */
  multiChoices?: number[];
  textAnswer?: string;
  numericAnswer?: number;
};

/** What a survey is about: a visit, or a product of an order. */
export type IntegrationMeta = Record<string, unknown>;

export type SurveyStartReply = {
  completed?: boolean;
  responseId?: number | string;
  nextQuestion?: SurveyQuestion;
};

export type SurveyNextReply = {
  completed?: boolean;
  /** In percent. */
  progress?: number | string;
  nextQuestion?: SurveyQuestion;
};

export type SurveyThankYou = { imageUrl?: string; title?: string; subtitle?: string };
