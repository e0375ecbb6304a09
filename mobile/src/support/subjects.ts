import type { AppSection, SupportSubject } from '@mirvela/data/src/support/types';

/** Subjects of messages to the support team. `text` is a translation key. */
export const SUBJECTS = [
  { value: 'suggest', text: 'SUGGEST_NEW_FEATURE' },
  { value: 'report_problem', text: 'BUG_REPORT' },
  { value: 'criticism', text: 'CRITICISM' },
  { value: 'other', text: 'OTHER' },
] as const satisfies { value: SupportSubject; text: string }[];

/** Parts of the app in which the user can report a problem. `text` is a translation key. */
export const SECTIONS = [
  { value: 'home', text: 'SECTION_HOME' },
  { value: 'community', text: 'SECTION_COMMUNITY' },
  { value: 'clinic', text: 'SECTION_CLINIC' },
  { value: 'calendar', text: 'SECTION_CALENDAR' },
  { value: 'articles', text: 'SECTION_ARTICLES' },
  { value: 'profile', text: 'SECTION_PROFILE' },
  { value: 'other', text: 'SECTION_OTHER' },
] as const satisfies { value: AppSection; text: string }[];
