import { convertPostsToChatItems } from '@mirvela/chat/src/posts/convertPostsToChatItems';
import type { Post, PostPage } from '@mirvela/chat/src/types';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { createTestCycleDays } from '../../tests/createTestCycleDays';
import { buildCycles } from '../cycle/model/history';
import { DemoPage } from './DemoPage';

/**
 * One letter per day: Period, Regular, Ovulation or PMS (M). Uppercase days are logged, lowercase days are predicted.
 */
const TEN_YEARS_OF_DAYS = `${'PPPPPRRRRRROOOOORRRRRRRMMMMM'.repeat(130)}PPPPPrrrrrrooooorrrrrrrmmmmm`;

/** Creates pages of chat posts, as the chat server sends them. Every tenth post is a reply. */
function createPages(postCount = 1000, pageSize = 40): PostPage[] {
  const now = globalThis.Date.now();
  const posts = Array.from({ length: postCount }, (_, index): Post => {
    const rootId = index % 10 ? '' : `post-${postCount - 1}`;
    const createAt = now - index * 3_600_000;
    return { id: `post-${index}`, type: '', message: 'سلام', userId: 'a', channelId: 'b', rootId, createAt };
  });
  return Array.from({ length: postCount / pageSize }, (_, index) => {
    const page = posts.slice(index * pageSize, (index + 1) * pageSize);
    return {
      order: page.map(({ id }) => id),
      posts: Object.fromEntries(page.map((post) => [post.id, post])),
      nextPostId: '',
      prevPostId: '',
    };
  });
}

/** Each function first prepares the data, which takes time. Only the functions that it returns are measured. */
const MEASUREMENTS = {
  'ten years': () => {
    const days = createTestCycleDays(TEN_YEARS_OF_DAYS);
    return Array.from({ length: 20 }, () => () => buildCycles(days));
  },
  'a thousand posts': () =>
    Array.from({ length: 9 }, () => {
      const pages = createPages();
      return () => convertPostsToChatItems(pages);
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
    <DemoPage title="speed">
      {Object.entries(MEASUREMENTS).map(([name, prepare]) => (
        <Button key={name} label={`Measure ${name}`} onPress={() => measure(prepare())} />
      ))}
      <Text testID="times">{times.map((time) => time.toFixed(2)).join(' ')}</Text>
    </DemoPage>
  );
}

/** Measures slow calculations in the browser. The first run is included, although it is slower than the later ones. */
export default function CalculationBenchmark() {
  return (
    <ThemeProvider>
      <Speed />
    </ThemeProvider>
  );
}
