import type { LinkTarget } from '@mirvela/core';
import type { CommunityLayoutSection, CommunityUserGroup } from './enums';

export type CommunityQuestion = {
  id: number;
  subject: string;
  totalComments: number;
  /** Only questions to experts have a department. `brief` is its short name. */
  department?: { brief: string; thumbnailUrl: string } | null;
  categoryInfo: {
    title: string;
    /** Text color. */
    primaryColor: string;
    /** Background color. */
    secondaryColor: string;
  };
  description: string;
  /** URL of an image. May be empty. */
  banner: string;
  /** Link to the medical team's FAQ entries on the same topic. */
  faq?: { id: number; subject: string } | null;
  registrationDate: string;
  /** The rules for comments. Shown while the user writes one. */
  ruling: string;
};

export type CommunityQuestionCard = Pick<
  CommunityQuestion,
  'id' | 'subject' | 'totalComments' | 'department' | 'categoryInfo'
>;

export type CommunitySection = {
  id: number;
  /** The server may send types that this version of the app doesn't know. */
  type: CommunityLayoutSection | (string & {});
  title: string;
  description: string;
  /** Path of the section's content. Remove the leading "/api" before a request. */
  url: string;
};

export type CommunityLayout = { title: string; sections: { section: CommunitySection }[] };

export type CommunityCategoryItem = {
  id: number;
  /** A category without a slug has no page, so it can't be opened. */
  slug?: string | null;
  title: string;
  /** The server's name for the icon. `fixLegacyIconName` finds the matching icon of the app. */
  activeIcon: string;
  /** Icon color. */
  primaryColor: string;
  /** Background color. */
  secondaryColor: string;
};

export type CommunityBannerItem = LinkTarget & { title: string; image: string };

export type CommunityCollectionPayload = {
  questions: CommunityQuestionCard[];
  /** The collection has more questions than this list. */
  showMore: boolean;
};

export type CommunityFaqEntry = {
  subject: string;
  /** Name of the doctor or the team that answers. */
  title: string;
  thumbnail: string;
  description: string;
};

/** A comment on a question, or a reply to a comment. */
export type CommunityCommentItem = {
  id: number;
  accountId: number;
  questionId: number;
  avatar: string;
  comment: string;
  userGroup: CommunityUserGroup;
  /** Heading above a doctor's comment, with the doctor's name and specialty. */
  doctorTitle?: string;
  /** Link that doctors and the support team can add to a comment. */
  url?: string;
  urlType?: LinkTarget['type'];
  publishedDate: string;
  /** Servers send the year 1 for "no date". `getCommentDate` then uses `publishedDate`. */
  registrationDate: string;
  replyCount: number;
  /** Number of reactions for each emoji id. */
  userReactionCount?: Record<string, number>;
  /** Ids of the emojis that the current user reacted with. */
  selectedReactions?: string[];
  /** Contains the comment's first reply. Only set in the list of a question's comments. */
  relatedComments?: CommunityCommentItem[];
  /** Only set in replies: the text of the comment that the user replied to. */
  rootCommentText?: string;
};

export type NewComment = {
  comment: string;
  questionId: number;
  /** The top comment of the thread. Only set in replies. */
  threadCommentId?: number;
  /** Id of the comment that the user replies to. Only set in replies. */
  rootCommentId?: number;
};

export type CommunityEmoji = {
  id: number;
  /** The code point as text. `convertUnicodeToEmoji` makes an emoji of it. */
  emojiUnicode: string;
};

export type CommunityReportReason = {
  id: number;
  title: string;
  /** The user must also type a description. The server rejects reports without it. */
  requiresDescription: boolean;
};
