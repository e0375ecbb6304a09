import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render } from '@testing-library/react';
import { BlockDataWrapper } from './BlockDataWrapper';
import { registerBlocks } from './registry';
import type { BlockProps } from './types';

const drawn: string[] = [];

function Drawn({ id, isLoading, items }: BlockProps['category']) {
  drawn.push(`${id} ${isLoading ? 'waits' : `has ${items?.length}`}`);
  return null;
}

test('rows that arrive draw their own block alone', async () => {
  registerBlocks([{ type: 'category', load: async () => Drawn }]);
  const answers: Record<string, (answer: object) => void> = {};
  const get = (path: string) =>
    new Promise((resolve) => {
      answers[path] = resolve;
    });
  Object.assign(FetchApi, { instance: { get } });
  const sections: LayoutSection[] = [1, 2].map((id) => ({
    id,
    sectionType: 'category',
    fetchUrl: `rows/${id}/`,
  }));
  render(
    <QueryClientProvider>
      <ThemeProvider>
        {sections.map((section, index) => (
          <BlockDataWrapper key={section.id} {...section} layoutType="telehealth" index={index} />
        ))}
      </ThemeProvider>
    </QueryClientProvider>,
  );
  await act(async () => {});
  expect(new Set(drawn)).toEqual(new Set(['1 waits', '2 waits']));

  drawn.length = 0;
  await act(async () => answers['rows/2/']?.({ data: { items: [{ id: 5 }] } }));
  expect(drawn).toEqual(['2 has 1']);
});
