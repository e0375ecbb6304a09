import { encodeUrl, type Id } from '../client/path';

export const ASSISTANT_URLS = {
  ASSIST_FLOWS_SESSIONS: 'wellbeing/v1/assistant/flows/sessions/',
  ASSIST_FLOWS_SESSIONS_RESTART: (sessionId: Id = 0) =>
    encodeUrl`wellbeing/v1/assistant/flows/sessions/${sessionId}/restart/`,
  ASSIST_FLOWS_ANSWER: (sessionId: Id = 0) =>
    encodeUrl`wellbeing/v1/assistant/flows/sessions/${sessionId}/answer/`,
  ASSIST_FLOWS_RATING: (sessionId: Id = 0) =>
    encodeUrl`wellbeing/v1/assistant/flows/sessions/${sessionId}/rating/`,
};
