export type ArticleListItem = {
  id: number;
  title: string;
  image: string;
  /** In minutes. */
  readingTime?: number;
  endorser?: { avatar: string; name: string };
  categoryInfo?: { title: string };
  /** The user has bookmarked this article. */
  saved?: boolean;
};

/** The filters that a list offers: the name of the query parameter, with its possible values. */
export type ArticleFilters = Record<string, string[]>;

export type ArticleCategory = { children?: { title: string }[] };

export type ArticleCommentRecord = {
  id: number;
  comment: string;
  registrationDate: string;
  /** The current user has reported this comment. */
  reported?: boolean;
  profile?: { firstName?: string; avatar?: string };
  isAnonymous?: boolean;
};

export type ArticleDetailPayload = {
  saved?: boolean;
  /** `true`: the user found the article useful. `false`: not useful. Empty: no vote yet. */
  liked?: boolean | null;
  /** Percentage of readers who found the article useful. */
  percentLike: number;
  /** The rest of the sentence that the screen shows after `percentLike`. */
  percentLikeText?: string;
  /** Only the newest comments. `useArticleComments` loads all of them. */
  comments?: ArticleCommentRecord[];
};
