import type { AppSection, SupportSubject } from '@mirvela/data/src/support/types';

/** What a message may be about, with the keys of the texts. */
export const SUBJECTS = [
  { value: 'suggest', text: 'SUGGEST_NEW_FEATURE' },
  { value: 'report_problem', text: 'BUG_REPORT' },
  { value: 'criticism', text: 'CRITICISM' },
  { value: 'other', text: 'OTHER' },
] as const satisfies { value: SupportSubject; text: string }[];

/** Where a problem may be. */
export const SECTIONS = [
  { value: 'home', text: 'SECTION_HOME' },
  { value: 'community', text: 'SECTION_COMMUNITY' },
  { value: 'clinic', text: 'SECTION_CLINIC' },
  { value: 'calendar', text: 'SECTION_CALENDAR' },
  { value: 'articles', text: 'SECTION_ARTICLES' },
  { value: 'profile', text: 'SECTION_PROFILE' },
  { value: 'other', text: 'SECTION_OTHER' },
] as const satisfies { value: AppSection; text: string }[];
