import { type LoadedPosts, QuotedPostScroller } from './QuotedPostScroller';

const POST_ID_PAGES = [['9', '8'], ['7', '6'], ['5', '4'], ['3']];

/** A chat that has loaded its first page. Requests for older pages wait until the test calls `respond`. */
function createChat({ failsToLoad = false } = {}) {
  let loadedPageCount = 1;
  const highlightedIds: (string | undefined)[] = [];
  const scrollToKey = jest.fn();
  const pendingResponses: (() => void)[] = [];
  const loadOlderPosts = jest.fn(async (): Promise<LoadedPosts> => {
    await new Promise<void>((resolve) => pendingResponses.push(resolve));
    if (!failsToLoad) loadedPageCount += 1;
    return {
      postIdsByPage: POST_ID_PAGES.slice(0, loadedPageCount),
      hasOlderPosts: !failsToLoad && loadedPageCount < POST_ID_PAGES.length,
    };
  });
  const postScroller = new QuotedPostScroller((id) => highlightedIds.push(id));
  postScroller.update({
    list: { scrollToKey } as never,
    hasPost: (id) => POST_ID_PAGES.slice(0, loadedPageCount).flat().includes(id),
    hasOlderPosts: true,
    loadOlderPosts,
  });
  const respond = async (times = 1) => {
    for (let time = 0; time < times; time += 1) {
      pendingResponses.shift()?.();
      await jest.advanceTimersByTimeAsync(0);
    }
  };
  const getScrollTargets = () => scrollToKey.mock.calls.map(([{ key }]) => key);
  return { postScroller, highlightedIds, loadOlderPosts, respond, getScrollTargets };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('jumping to an old post loads older pages until it is found, then highlights it for a moment', async () => {
  const { postScroller, highlightedIds, loadOlderPosts, respond, getScrollTargets } = createChat();
  postScroller.jumpTo('4');
  await respond(3);
  expect(loadOlderPosts).toHaveBeenCalledTimes(2);
  expect(getScrollTargets()).toEqual(['4']);
  await jest.advanceTimersByTimeAsync(450);
  expect(highlightedIds.at(-1)).toBe('4');
  postScroller.highlightTarget();
  await jest.advanceTimersByTimeAsync(1200);
  expect(highlightedIds).toEqual([undefined, '4', undefined]);
});

test.each([
  ['no longer exists', {}, 3],
  ['is on a page that fails to load', { failsToLoad: true }, 1],
])('jumping to a post that %s does not scroll', async (_title, options, requestCount) => {
  const { postScroller, loadOlderPosts, respond, getScrollTargets } = createChat(options);
  postScroller.jumpTo('missing');
  await respond(5);
  expect(loadOlderPosts).toHaveBeenCalledTimes(requestCount);
  expect(getScrollTargets()).toEqual([]);
});

test('a jump is cancelled by a newer one and by stop()', async () => {
  const { postScroller, respond, getScrollTargets } = createChat();
  postScroller.jumpTo('4');
  await respond();
  postScroller.jumpTo('8');
  await respond(3);
  expect(getScrollTargets()).toEqual(['8']);
  postScroller.jumpTo('3');
  postScroller.stop();
  await respond(3);
  expect(getScrollTargets()).toEqual(['8']);
});
