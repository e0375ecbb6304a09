import type { SurveyQuestionTypeEnum } from './enums';

/** Some servers send numbers as text. */
type NumberOrText = number | string;

export type SurveyChoice = { id: number | string; text?: string };

export type SurveyQuestion = {
  id: number | string;
  questionType: SurveyQuestionTypeEnum;
  text?: string;
  subtitle?: string;
  choices?: SurveyChoice[];
  minSelections?: NumberOrText;
  /** 0 means no limit. */
  maxSelections?: NumberOrText;
  minValue?: NumberOrText;
  maxValue?: NumberOrText;
};

/** The question's type decides which field is set. The field is missing or empty before the user's first input. */
export type SurveyAnswer = {
  selectedChoice?: number | string | null;
  /** In the order in which the user selected them. */
  multiChoices?: number[];
  textAnswer?: string;
  numericAnswer?: number;
};

/** Identifies the subject of a survey: a visit, or a product in an order. */
export type SurveySubject = Record<string, unknown>;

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
