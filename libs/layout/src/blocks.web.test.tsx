import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { useInvalidateLayoutBlockQuery } from '@mirvela/data/src/layouts/layouts';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render, waitFor } from '@testing-library/react';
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

function Refresh({ fetchUrl }: { fetchUrl: string }) {
  const { invalidate } = useInvalidateLayoutBlockQuery({ fetchUrl });
  return <button type="button" onClick={() => invalidate()} />;
}

const Named = ({ items }: BlockProps['category']) => items?.map(({ title }) => title.trim()) ?? null;

test('a block that has no way to draw its rows is left out alone, until others come', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  registerBlocks([{ type: 'category', load: async () => Named }]);
  const rows: Record<string, unknown[]> = {
    'rows/bad/': [{ id: 1 }],
    'rows/good/': [null, { id: 2, title: 'کاپ' }],
  };
  Object.assign(FetchApi, { instance: { get: async (path: string) => ({ data: rows[path] }) } });
  const { container, getByRole } = render(
    <QueryClientProvider>
      <ThemeProvider>
        {Object.keys(rows).map((fetchUrl, index) => (
          <BlockDataWrapper
            key={fetchUrl}
            {...{ fetchUrl, index }}
            id={index}
            sectionType="category"
            layoutType="e-commerce"
          />
        ))}
        <Refresh fetchUrl="rows/bad/" />
      </ThemeProvider>
    </QueryClientProvider>,
  );
  await waitFor(() => expect(container.textContent).toBe('کاپ'));

  rows['rows/bad/'] = [{ id: 1, title: 'صابون' }];
  fireEvent.click(getByRole('button'));
  await waitFor(() => expect(container.textContent).toBe('صابونکاپ'));
});
