export const ARTICLE_URLS = {
  ARTICLES: 'v2/insights/',
  ARTICLE_DETAILS: 'v2/insights/',
  ARTICLE_CATEGORY_LIST: 'v2/insights/category/',
  ARTICLE_BOOKMARK: 'v2/insights/save/',
  ARTICLE_DETAIL_VOTE: 'v2/insights/like/',
  ARTICLE_SEEN: 'v2/insights/seen/',
  RELATED_INSIGHTS: 'v2/insights/suggestions/',
  ARTICLE_COMMENTS: 'v2/comments/',
  ARTICLE_COMMENT_REPORT: 'v2/comments/report/',
};
