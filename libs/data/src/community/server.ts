import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import { type CommunityCommentSort, CommunityLayoutSlug, CommunityWebLayoutSection } from './enums';
import { commentListsKey } from './keys';
import type { CommunityCommentItem, CommunityLayout, CommunitySection } from './types';

export { useCommunityQuestionDetail as useServerCommunityQuestionDetail } from './questions';
export { useCommunityEmojis as useServerCommunityEmojis } from './reactions';

const { RICH_TEXT, CATEGORY_HEADER, COLLECTION, QUESTION_LIST, CATEGORY } = CommunityWebLayoutSection;

const read = (address: string, params?: object) => FetchApi.instance.get<unknown>(address, { params });

/** What stands in a section. A banner and types that came later have nothing to ask for. */
function readSection({ type, url }: CommunitySection) {
  const address = url.replace(/^\/api/, '');
  switch (type) {
    case RICH_TEXT:
    case CATEGORY_HEADER:
    case COLLECTION:
      return read(address);
    case QUESTION_LIST:
      return read(address, { offset: 0, limit: 60 });
    case CATEGORY:
      return read(URLS.COMMUNITY_CATEGORY);
    default:
      return undefined;
  }
}

/** A page of the community with all that stands in its sections. It fails when one of them does. */
export const useServerCommunityHome = (isSlugPage = false, slug: string = CommunityLayoutSlug.HOME_PAGE) =>
  useServerPrefetchQuery({
    queryKey: [URLS.COMMUNITY_LAYOUT, isSlugPage, slug],
    async queryFn() {
      const page = isSlugPage ? slug : CommunityLayoutSlug.HOME_PAGE;
      const reply = await FetchApi.instance.get<CommunityLayout>(URLS.COMMUNITY_LAYOUT + path`${page}`, {
        params: isSlugPage ? { communityOnWeb: true } : undefined,
      });
      const sectionsData = await Promise.all(
        reply.data.sections.map(async (entry) => ({
          ...entry,
          data: (await readSection(entry.section))?.data ?? null,
        })),
      );
      return { ...reply, data: { layoutData: reply.data, sectionsData } };
    },
  });

/** The first comments on a question, in one page. */
export const useServerCommunityQuestionComment = (questionId: Id, sort?: CommunityCommentSort) =>
  useServerPrefetchQuery<PagedList<CommunityCommentItem>>({
    queryKey: [...commentListsKey(questionId), sort],
    queryFn: () =>
      FetchApi.instance.get(URLS.COMMUNITY_QUESTION_COMMENTS + path`${questionId}/`, {
        params: { offset: 0, limit: 20, sort },
      }),
  });
