import type { LinkTarget } from '@mirvela/core';
import type { CommunityLayoutSection } from './enums';

export type CommunityQuestion = {
  id: number;
  subject: string;
  totalComments: number;
  /** Only a question that was put to the experts has one. */
  department?: { brief: string; thumbnailUrl: string } | null;
  categoryInfo: {
    title: string;
    /** Of the letters. */
    primaryColor: string;
    /** Of the ground. */
    secondaryColor: string;
  };
  description: string;
  /** The address of a picture, or nothing. */
  banner: string;
  /** What the medical team has already answered on its subject. */
  faq?: { id: number; subject: string } | null;
  registrationDate: string;
  /** How to write here. Shown to whoever is about to answer. */
  ruling: string;
};

/** A question as lists have it. */
export type CommunityQuestionCard = Pick<
  CommunityQuestion,
  'id' | 'subject' | 'totalComments' | 'department' | 'categoryInfo'
>;

export type CommunitySection = {
  id: number;
  /** Newer servers know more types. */
  type: CommunityLayoutSection | (string & {});
  title: string;
  description: string;
  /** Where its content stands: a path that begins with "/api". */
  url: string;
};

export type CommunityLayout = { title: string; sections: { section: CommunitySection }[] };

export type CommunityCategoryItem = {
  id: number;
  /** Without one there is no page to open. */
  slug?: string | null;
  title: string;
  /** As the server names it: `fixLegacyIconName` tells which icon that is. */
  activeIcon: string;
  /** Of the icon. */
  primaryColor: string;
  /** Of the ground. */
  secondaryColor: string;
};

export type CommunityBannerItem = LinkTarget & { title: string; image: string };

export type CommunityCollectionPayload = {
  questions: CommunityQuestionCard[];
  /** The collection holds more than these. */
  showMore: boolean;
};

export type CommunityFaqEntry = {
  subject: string;
  /** Who answers. */
  title: string;
  thumbnail: string;
  description: string;
};
