/** An article as lists show it. */
export type ArticleListItem = {
  id: number;
  title: string;
  image: string;
  /** In minutes. */
  readingTime?: number;
  endorser?: { avatar: string; name: string };
  categoryInfo?: { title: string };
  /** She keeps it. */
  saved?: boolean;
};

/** What a list of articles can be narrowed by: labels by the name of their parameter. */
export type ArticleFilters = Record<string, string[]>;

export type ArticleCategory = { children?: { title: string }[] };

export type ArticleCommentRecord = {
  id: number;
  comment: string;
  registrationDate: string;
  /** By her. */
  reported?: boolean;
  profile?: { firstName?: string; avatar?: string };
  isAnonymous?: boolean;
};

export type ArticleDetailPayload = {
  saved?: boolean;
  /** Her vote: useful, not useful, or none yet. */
  liked?: boolean | null;
  /** How many in a hundred found it useful. */
  percentLike: number;
  /** How the server goes on after that number. */
  percentLikeText?: string;
  /** The newest ones. */
  comments?: ArticleCommentRecord[];
};
