/**
 * Request paths for cycle data, symptoms, the report and pregnancy, without a leading slash.
 */
export const CYCLE_URLS = {
  HOME: 'v2/period/',
  UPDATE_SYMPTOMS: 'v2/period/symptom/',
  SYMPTOM_SETTING: 'v2/period/symptom/settings/',
  ANALYSIS: 'v2/period/report/',
  ANALYSIS_PDF: 'v2/period/report/pdf/',
  PREGNANT: 'v1/users/me/pregnancy/',
};
