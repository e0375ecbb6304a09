import type { LinkTarget } from '@mirvela/core';
import type { CommunityLayoutSection, CommunityUserGroup } from './enums';

export type CommunityQuestion = {
  id: number;
  subject: string;
  totalComments: number;
  /** Only a question that was put to the experts has one. */
  department?: { brief: string; thumbnailUrl: string } | null;
  categoryInfo: {
    title: string;
    /** For the letters. */
    primaryColor: string;
    /** For the background. */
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
  /** For the icon. */
  primaryColor: string;
  /** For the background. */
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

/** A comment on a question, or a reply to one. */
export type CommunityCommentItem = {
  id: number;
  accountId: number;
  questionId: number;
  avatar: string;
  comment: string;
  userGroup: CommunityUserGroup;
  /** Who answers, where a doctor does. */
  doctorTitle?: string;
  /** Where doctors and the support team lead further. */
  url?: string;
  urlType?: LinkTarget['type'];
  publishedDate: string;
  /** A date in the year 1 means none. */
  registrationDate: string;
  replyCount: number;
  /** How many reacted so, by the emoji's id. */
  userReactionCount?: Record<string, number>;
  /** Her own reactions, by the emoji's id. */
  selectedReactions?: string[];
  /** In a question's list: the comment's first reply, if there is one. */
  relatedComments?: CommunityCommentItem[];
  /** In a reply: the text that it answers. */
  rootCommentText?: string;
};

export type NewComment = {
  comment: string;
  questionId: number;
  /** A reply names its thread's first comment, and the one that it answers. */
  threadCommentId?: number;
  rootCommentId?: number;
};

export type CommunityEmoji = {
  id: number;
  /** See `convertUnicodeToEmoji`. */
  emojiUnicode: string;
};

export type CommunityReportReason = {
  id: number;
  title: string;
  /** It counts only with a description. */
  requiresDescription: boolean;
};
