/*
 * Tests jumps to quoted posts against a fake chat of four pages. `open` builds the chat and
 * returns helpers: `answer` releases held-back requests one by one, `aims` lists the posts
 * scrolled to, and `marked` records the highlight calls, including those that clear it. Fake
 * timers let a test step through the delays.
 */
import { type OlderPosts, PostJumper } from './PostJumper';

/**
 * Newest first. Only the first page is loaded at the start, so '4' lies two pages further back and
 * '3' three.
 */
const PAGES = [['9', '8'], ['7', '6'], ['5', '4'], ['3']];

/** A chat that has loaded its first page. A page may be held back. */
function open({ fails = false } = {}) {
  let loaded = 1;
  const marked: (string | undefined)[] = [];
  const scrollToKey = jest.fn();
  const waiting: (() => void)[] = [];
  // Waits until `answer` releases it and counts the page only then. The first call returns two
  // pages, because `pages` holds all that are loaded; a failing one returns the same single page.
  const loadOlder = jest.fn(async (): Promise<OlderPosts> => {
    await new Promise<void>((resolve) => waiting.push(resolve));
    if (!fails) loaded += 1;
    return { pages: PAGES.slice(0, loaded), hasMore: !fails && loaded < PAGES.length };
  });
  const jump = new PostJumper((id) => marked.push(id));
  jump.update({
    list: { scrollToKey } as never,
    hasPost: (id) => PAGES.slice(0, loaded).flat().includes(id),
    hasMore: true,
    loadOlder,
  });
  const answer = async (times = 1) => {
    for (let time = 0; time < times; time += 1) {
      waiting.shift()?.();
      // Runs the pending promise callbacks, so that a follow-up request can queue up before the
      // next round.
      await jest.advanceTimersByTimeAsync(0);
    }
  };
  const aims = () => scrollToKey.mock.calls.map(([{ key }]) => key);
  return { jump, marked, loadOlder, answer, aims };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a post three pages back is found, and marked for a moment', async () => {
  const { jump, marked, loadOlder, answer, aims } = open();
  jump.jumpTo('4');
  await answer(3);
  expect(loadOlder).toHaveBeenCalledTimes(2);
  expect(aims()).toEqual(['4']);
  await jest.advanceTimersByTimeAsync(450);
  expect(marked.at(-1)).toBe('4');
  jump.highlightTarget();
  await jest.advanceTimersByTimeAsync(1200);
  expect(marked).toEqual([undefined, '4', undefined]);
});

test.each([
  ['that is gone', {}, 3],
  ['whose page fails', { fails: true }, 1],
])('a post %s ends the search in silence', async (_, chat, requests) => {
  const { jump, loadOlder, answer, aims } = open(chat);
  jump.jumpTo('gone');
  await answer(5);
  expect(loadOlder).toHaveBeenCalledTimes(requests);
  expect(aims()).toEqual([]);
});

test('of two jumps the newer one counts, and none after she has left', async () => {
  const { jump, answer, aims } = open();
  jump.jumpTo('4');
  await answer();
  // '8' is on the first page, so this jump needs no older page.
  jump.jumpTo('8');
  await answer(3);
  expect(aims()).toEqual(['8']);
  jump.jumpTo('3');
  jump.stop();
  await answer(3);
  expect(aims()).toEqual(['8']);
});
