import { type Id, path } from '../client/path';

export const SURVEY_URLS = {
  START_SURVEY: (surveySlug: Id) => path`survey/v1/${surveySlug}/start/`,
  NEXT_QUESTION_SURVEY: (responseId: Id) => path`survey/v1/responses/${responseId}/next/`,
};
