import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import { type CommunityCommentSort, CommunityLayoutSlug, CommunityWebLayoutSection } from './enums';
import { allCommentListsKey } from './keys';
import type { CommunityCommentItem, CommunityLayout, CommunitySection } from './types';

export { useCommunityQuestionDetail as useServerCommunityQuestionDetail } from './questions';
export { useCommunityEmojis as useServerCommunityEmojis } from './reactions';

const { RICH_TEXT, CATEGORY_HEADER, COLLECTION, QUESTION_LIST, CATEGORY } = CommunityWebLayoutSection;

const fetchData = (sectionUrl: string, params?: object) =>
  FetchApi.instance.get<unknown>(sectionUrl, { params });

/** Loads the content of a section. Banners and section types that this version doesn't know need no request. */
function fetchSectionContent({ type, url }: CommunitySection) {
  const sectionUrl = url.replace(/^\/api/, '');
  switch (type) {
    case RICH_TEXT:
    case CATEGORY_HEADER:
    case COLLECTION:
      return fetchData(sectionUrl);
    case QUESTION_LIST:
      return fetchData(sectionUrl, { offset: 0, limit: 60 });
    case CATEGORY:
      return fetchData(URLS.COMMUNITY_CATEGORY);
    default:
      return undefined;
  }
}

/**
 * Loads a community page with the content of all its sections. If `isSlugPage` is false, this is the home page, and
 * `slug` is ignored. If one section fails, the whole query fails.
 */
export const useServerCommunityHome = (isSlugPage = false, slug: string = CommunityLayoutSlug.HOME_PAGE) =>
  useServerPrefetchQuery({
    queryKey: [URLS.COMMUNITY_LAYOUT, isSlugPage, slug],
    async queryFn() {
      const pageSlug = isSlugPage ? slug : CommunityLayoutSlug.HOME_PAGE;
      const response = await FetchApi.instance.get<CommunityLayout>(
        URLS.COMMUNITY_LAYOUT + encodeUrl`${pageSlug}`,
        {
          params: isSlugPage ? { communityOnWeb: true } : undefined,
        },
      );
      const sectionsData = await Promise.all(
        response.data.sections.map(async (layoutItem) => ({
          ...layoutItem,
          data: (await fetchSectionContent(layoutItem.section))?.data ?? null,
        })),
      );
      return { ...response, data: { layoutData: response.data, sectionsData } };
    },
  });

/** Loads only the first 20 comments on a question. */
export const useServerCommunityQuestionComment = (questionId: Id, sort?: CommunityCommentSort) =>
  useServerPrefetchQuery<PagedList<CommunityCommentItem>>({
    queryKey: [...allCommentListsKey(questionId), sort],
    queryFn: () =>
      FetchApi.instance.get(URLS.COMMUNITY_QUESTION_COMMENTS + encodeUrl`${questionId}/`, {
        params: { offset: 0, limit: 20, sort },
      }),
  });
