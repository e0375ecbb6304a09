import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { act, render } from '@testing-library/react';
import { createRef } from 'react';
import { getTransfer } from '../files/Transfer';
import type { UploadItem } from '../types';
import { createUploadItem } from './createUploadItem';
import { UploadContext, type UploadContextHandle, UploadContextProvider } from './UploadContext';

test('without a channel, an upload stays until it succeeds, is cancelled, or is removed after an error', () => {
  const [posted, canceled, failed] = ['a.pdf', 'b.pdf', 'c.pdf'].map((name) =>
    createUploadItem({ data: new Blob(), name, type: 'application/pdf' }),
  ) as [UploadItem, UploadItem, UploadItem];
  const ref = createRef<UploadContextHandle>();
  let uploadItems: ((items: UploadItem[]) => void) | undefined;
  const { container } = render(
    <QueryClientProvider>
      <UploadContextProvider ref={ref} posts={[]}>
        {(items) => (
          <UploadContext.Consumer>
            {(uploads) => {
              ({ uploadItems } = uploads);
              return items.map(({ data }) => data.name).join();
            }}
          </UploadContext.Consumer>
        )}
      </UploadContextProvider>
    </QueryClientProvider>,
  );
  act(() => uploadItems?.([posted, canceled, failed]));
  expect(container.textContent).toBe('a.pdf,b.pdf,c.pdf');

  for (const { data } of [posted, canceled, failed]) getTransfer(data.identifier).start();
  act(() => getTransfer(posted.data.identifier).finish('success'));
  expect(container.textContent).toBe('b.pdf,c.pdf');
  act(() => getTransfer(canceled.data.identifier).cancel());
  expect(container.textContent).toBe('c.pdf');
  act(() => getTransfer(failed.data.identifier).finish('error'));
  expect(container.textContent).toBe('c.pdf');
  act(() => ref.current?.removeItem('c.pdf'));
  expect(container.textContent).toBe('');
});
