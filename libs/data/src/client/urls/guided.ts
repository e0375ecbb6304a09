/*
 * Builds the paths for surveys and assistant flows, passing each id through the `path` tag.
 */
import { type Id, path } from './path';

export const GUIDED_URLS = {
  START_SURVEY: (surveySlug: Id) => path`survey/v1/${surveySlug}/start/`,
  NEXT_QUESTION_SURVEY: (responseId: Id) => path`survey/v1/responses/${responseId}/next/`,
  ASSIST_FLOWS_SESSIONS: 'wellbeing/v1/assistant/flows/sessions/',
  // Without an id the path contains 0, as in `wellbeing/v1/assistant/flows/sessions/0/restart/`.
  // The two builders below have the same default.
  ASSIST_FLOWS_SESSIONS_RESTART: (sessionId: Id = 0) =>
    path`wellbeing/v1/assistant/flows/sessions/${sessionId}/restart/`,
  ASSIST_FLOWS_ANSWER: (sessionId: Id = 0) =>
    path`wellbeing/v1/assistant/flows/sessions/${sessionId}/answer/`,
  ASSIST_FLOWS_RATING: (sessionId: Id = 0) =>
    path`wellbeing/v1/assistant/flows/sessions/${sessionId}/rating/`,
};
