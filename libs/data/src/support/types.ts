export type FaqEntry = {
  id: number;
  title: string;
  /** The short answer: a plain text that may hold web addresses. */
  summary: string;
  /** Whether a longer answer has a page of its own. */
  hasContent: boolean;
};

export type FaqCategory = { name: string; description: string; faqs: FaqEntry[] };

export type SupportMessage = {
  text: string;
  userEmail: string;
  category: SupportSubject;
  /** Where in the app the problem is. */
  project?: AppSection;
  version: string;
  /** Phones alone have builds. */
  buildNumber?: string;
  nativeBuildNumber?: string;
  systemName?: string;
  systemVersion?: string;
  deviceType: string;
  notificationPermission: boolean;
};

export type SupportSubject = 'suggest' | 'report_problem' | 'criticism' | 'other';
export type AppSection = 'home' | 'community' | 'clinic' | 'calendar' | 'articles' | 'profile' | 'other';
