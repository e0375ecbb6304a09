import { act, renderHook } from '@testing-library/react';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { useQueryClient } from '../query/useQueryClient';
import { useUpdateBookmarkArticle } from './bookmarksAndVotes';
import { useArticlesBookmarkMutation } from './hooksForOtherPrograms';

test('other programs can show a bookmark in lists and details at once, and remove it after an error', async () => {
  const post = jest.fn(async () => Promise.reject(new Error()));
  Object.assign(FetchApi, { instance: { post } });
  const { result } = renderHook(
    () => {
      const { callback: toggleCachedBookmark } = useUpdateBookmarkArticle('7');
      const { mutateAsync: toggleBookmark } = useArticlesBookmarkMutation(toggleCachedBookmark);
      return { toggleCachedBookmark, toggleBookmark, cache: useQueryClient().queryClient };
    },
    { wrapper: QueryClientProvider },
  );
  const { cache, toggleBookmark, toggleCachedBookmark } = result.current;
  const [listKey, detailsKey] = [
    [URLS.ARTICLES, 'کیست', {}],
    [URLS.ARTICLE_DETAILS, '7'],
  ];
  cache.setQueryData(listKey, { pages: [{ data: { results: [{ id: 7 }, { id: 8 }] } }] });
  cache.setQueryData(detailsKey, { data: { saved: false } });
  const expectBookmark = (saved: boolean) => {
    expect(cache.getQueryData(listKey)).toEqual({
      pages: [{ data: { results: [{ id: 7, saved }, { id: 8 }] } }],
    });
    expect(cache.getQueryData(detailsKey)).toEqual({ data: { saved } });
  };

  act(toggleCachedBookmark);
  expectBookmark(true);
  await act(() => toggleBookmark({ post: 7 }).catch(() => {}));
  expect(post).toHaveBeenCalledWith(URLS.ARTICLE_BOOKMARK, { post: 7 });
  expectBookmark(false);
});
