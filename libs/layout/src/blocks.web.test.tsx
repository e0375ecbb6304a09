/*
 * Tests blocks through the real wrapper, query client and theme, with only the network client
 * replaced. The first test records renders in a shared log and answers requests by hand, to show
 * that one block's data leaves the other block alone. The second lets a block throw on a bad row,
 * then changes the served rows and invalidates the query to bring the block back.
 */
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { useInvalidateLayoutBlockQuery } from '@mirvela/data/src/layouts/layouts';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render, waitFor } from '@testing-library/react';
import { BlockDataWrapper } from './BlockDataWrapper';
import { registerBlocks } from './registry';
import type { BlockProps } from './types';

/**
 * Filled during rendering, so its entries show which blocks rendered and with what state.
 */
const renderLog: string[] = [];

function LoggingBlock({ id, isLoading, items }: BlockProps['category']) {
  renderLog.push(`block ${id}: ${isLoading ? 'loading' : `${items?.length} items`}`);
  return null;
}

test('loaded items re-render only their own block', async () => {
  // The loader is asynchronous, so the blocks can't appear in the first synchronous render.
  registerBlocks([{ type: 'category', load: async () => LoggingBlock }]);
  const respondByPath: Record<string, (response: object) => void> = {};
  // Each request stays pending until the test calls the function stored under its path. This lets
  // the test answer block 2 while block 1 is still waiting.
  const get = (path: string) =>
    new Promise((resolve) => {
      respondByPath[path] = resolve;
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
  // Gives the block loader time to resolve, so that both blocks have rendered their loading state.
  await act(async () => {});
  // The sets ignore order and repeats, because only the states matter here, not how often a block
  // rendered while loading.
  expect(new Set(renderLog)).toEqual(new Set(['block 1: loading', 'block 2: loading']));

  // Empties the same array that LoggingBlock writes to, so the next check sees only renders caused
  // by the response.
  renderLog.length = 0;
  await act(async () => respondByPath['rows/2/']?.({ data: { items: [{ id: 5 }] } }));
  // Compares the whole list: an entry for block 1, or a second one for block 2, would fail the
  // test.
  expect(renderLog).toEqual(['block 2: 1 items']);
});

/**
 * Must be rendered inside the same QueryClientProvider as the blocks, so that it invalidates the
 * query they use.
 */
function RefreshButton({ fetchUrl }: { fetchUrl: string }) {
  const { invalidate } = useInvalidateLayoutBlockQuery({ fetchUrl });
  return <button type="button" onClick={() => invalidate()} />;
}

/**
 * Throws on a row without a title, which is how the test makes a block crash.
 */
const TitleBlock = ({ items }: BlockProps['category']) => items?.map(({ title }) => title.trim()) ?? null;

test('a block that crashes on its items is hidden until new items load, and other blocks stay visible', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  registerBlocks([{ type: 'category', load: async () => TitleBlock }]);
  // The first list crashes TitleBlock. In the second, the null has to be dropped before the block
  // gets its items, since destructuring null would throw as well.
  const rowsByUrl: Record<string, unknown[]> = {
    'rows/bad/': [{ id: 1 }],
    'rows/good/': [null, { id: 2, title: 'کاپ' }],
  };
  // Looks up the rows at the time of each request, so a refetch returns whatever the test has put
  // there since.
  Object.assign(FetchApi, { instance: { get: async (path: string) => ({ data: rowsByUrl[path] }) } });
  const { container, getByRole } = render(
    <QueryClientProvider>
      <ThemeProvider>
        {Object.keys(rowsByUrl).map((fetchUrl, index) => (
          <BlockDataWrapper
            key={fetchUrl}
            {...{ fetchUrl, index }}
            id={index}
            sectionType="category"
            layoutType="e-commerce"
          />
        ))}
        <RefreshButton fetchUrl="rows/bad/" />
      </ThemeProvider>
    </QueryClientProvider>,
  );
  await waitFor(() => expect(container.textContent).toBe('کاپ'));

  rowsByUrl['rows/bad/'] = [{ id: 1, title: 'صابون' }];
  fireEvent.click(getByRole('button'));
  await waitFor(() => expect(container.textContent).toBe('صابونکاپ'));
});
