/*
 * Builds the paths for starting a survey and for answering its questions.
 */
import { encodeUrl, type Id } from '../client/path';

export const SURVEY_URLS = {
  // The slug `sleep` gives `survey/v1/sleep/start/`.
  START_SURVEY: (surveySlug: Id) => encodeUrl`survey/v1/${surveySlug}/start/`,
  NEXT_QUESTION_SURVEY: (responseId: Id) => encodeUrl`survey/v1/responses/${responseId}/next/`,
};
