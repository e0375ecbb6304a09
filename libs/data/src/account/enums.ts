import type { ValueOf } from '../valueOf';

export const FeatureFlagType = {
  HideECommerce: 'hideECommerce',
  AnalysisUnderConstruction: 'analysisUnderConstruction',
  HideAnalysisPDF: 'hideAnalysisPDF',
  HideRepetitiveSymptoms: 'hideRepetitiveSymptoms',
  HideProfile: 'hideProfile',
  ProfileUnderConstruction: 'profileUnderConstruction',
  HomeUnderConstruction: 'homeUnderConstruction',
  HideHome: 'hideHome',
  HideStory: 'hideStory',
  HideArticles: 'hideArticles',
  ArticlesUnderConstruction: 'articlesUnderConstruction',
  HideReminders: 'hideReminders',
  RemindersUnderConstruction: 'remindersUnderConstruction',
  HideTelehealth: 'hideTelehealth',
  HideWallet: 'hideWallet',
  HideCommunity: 'hideCommunity',
  HideGapify: 'hideGapify',
} as const;
export type FeatureFlagType = ValueOf<typeof FeatureFlagType>;

export const InputType = {
  Picker: 'picker',
  Choice: 'choice',
  DateCalendar: 'date_calendar',
} as const;
export type InputType = ValueOf<typeof InputType>;
