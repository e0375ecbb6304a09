import type { AppSection, SupportSubject } from '@mirvela/data/src/support/types';

/** Subjects of messages to the support team. `textKey` is a translation key. */
export const SUBJECTS = [
  { value: 'suggest', textKey: 'SUGGEST_NEW_FEATURE' },
  { value: 'report_problem', textKey: 'BUG_REPORT' },
  { value: 'criticism', textKey: 'CRITICISM' },
  { value: 'other', textKey: 'OTHER' },
] as const satisfies { value: SupportSubject; textKey: string }[];

/** Parts of the app in which the user can report a problem. `textKey` is a translation key. */
export const SECTIONS = [
  { value: 'home', textKey: 'SECTION_HOME' },
  { value: 'community', textKey: 'SECTION_COMMUNITY' },
  { value: 'clinic', textKey: 'SECTION_CLINIC' },
  { value: 'calendar', textKey: 'SECTION_CALENDAR' },
  { value: 'articles', textKey: 'SECTION_ARTICLES' },
  { value: 'profile', textKey: 'SECTION_PROFILE' },
  { value: 'other', textKey: 'SECTION_OTHER' },
] as const satisfies { value: AppSection; textKey: string }[];
