export type FaqEntry = {
  id: number;
  title: string;
  /** The short answer. Plain text that may contain URLs. */
  summary: string;
  /** There is also a longer text, on its own page. */
  hasContent: boolean;
};

export type FaqCategory = { name: string; description: string; faqs: FaqEntry[] };

export type SupportMessage = {
  text: string;
  userEmail: string;
  category: SupportSubject;
  /** The part of the app that has the problem. */
  project?: AppSection;
  version: string;
  /** Only set in the phone apps, because the web app has no build number. */
  buildNumber?: string;
  nativeBuildNumber?: string;
  systemName?: string;
  systemVersion?: string;
  deviceType: string;
  notificationPermission: boolean;
};

export type SupportSubject = 'suggest' | 'report_problem' | 'criticism' | 'other';
export type AppSection = 'home' | 'community' | 'clinic' | 'calendar' | 'articles' | 'profile' | 'other';
