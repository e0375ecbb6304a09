import { toPostItems } from '@mirvela/chat/src/posts/toPostItems';
import type { Post, PostList } from '@mirvela/chat/src/types';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { createDayMap } from '../../tests/createDayMap';
import { buildCycles } from '../cycle/model/history';
import { KitPage } from './KitPage';

const TEN_YEARS = `${'PPPPPRRRRRROOOOORRRRRRRMMMMM'.repeat(130)}PPPPPrrrrrrooooorrrrrrrmmmmm`;

/** As many posts as a long treatment has, in pages, with answers among them. */
function makePages(count = 1000, size = 40): PostList[] {
  const now = globalThis.Date.now();
  const posts = Array.from({ length: count }, (_, index): Post => {
    const rootId = index % 10 ? '' : `post-${count - 1}`;
    const createAt = now - index * 3_600_000;
    return { id: `post-${index}`, type: '', message: 'سلام', userId: 'a', channelId: 'b', rootId, createAt };
  });
  return Array.from({ length: count / size }, (_, index) => {
    const page = posts.slice(index * size, (index + 1) * size);
    return {
      order: page.map(({ id }) => id),
      posts: Object.fromEntries(page.map((post) => [post.id, post])),
      nextPostId: '',
      prevPostId: '',
    };
  });
}

/** What is measured, each with its data made beforehand. */
const WORK = {
  'ten years': () => {
    const days = createDayMap(TEN_YEARS);
    return Array.from({ length: 20 }, () => () => buildCycles(days));
  },
  'a thousand posts': () =>
    Array.from({ length: 9 }, () => {
      const pages = makePages();
      return () => toPostItems(pages);
    }),
};

function Speed() {
  const [times, setTimes] = useState<number[]>([]);
  const measure = (runs: (() => unknown)[]) =>
    setTimes(
      runs.map((run) => {
        const start = performance.now();
        run();
        return performance.now() - start;
      }),
    );
  return (
    <KitPage title="speed">
      {Object.entries(WORK).map(([name, prepare]) => (
        <Button key={name} label={`Measure ${name}`} onPress={() => measure(prepare())} />
      ))}
      <Text testID="times">{times.map((time) => time.toFixed(2)).join(' ')}</Text>
    </KitPage>
  );
}

/** How long the work behind long lists takes in a browser, the first time included. */
export default function Part() {
  return (
    <ThemeProvider>
      <Speed />
    </ThemeProvider>
  );
}
