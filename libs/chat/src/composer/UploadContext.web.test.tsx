/*
 * Checks which pending uploads `UploadContextProvider` passes to its children, by reading the file
 * names that they render as comma-separated text. The provider gets no channel here, so it starts
 * no transfer itself and the tests drive each one by hand. The first test ends transfers in
 * different ways; the second replaces the socket subscription to deliver the event for a post.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { act, render } from '@testing-library/react';
import { type ContextType, createRef } from 'react';
import { getTransfer } from '../files/Transfer';
import { MattermostContext } from '../MattermostProvider';
import { type SocketMessage, WebsocketEvents } from '../socket/events';
import { WebsocketManager } from '../socket/WebsocketManager';
import type { ChatItem, UploadItem } from '../types';
import { createUploadItem } from './createUploadItem';
import { UploadContext, type UploadContextHandle, UploadContextProvider } from './UploadContext';

const createUpload = (name: string) =>
  createUploadItem({ data: new Blob(), name, type: 'application/pdf' }) as UploadItem;

/** Renders the names of the pending uploads. */
function renderUploads(session?: ContextType<typeof MattermostContext>) {
  const ref = createRef<UploadContextHandle>();
  // Filled during rendering with the function from the context, so `add` uses the one from the
  // latest render. It is only available after the first render.
  let uploadItems: ((items: UploadItem[]) => void) | undefined;
  const renderWithPosts = (posts: ChatItem[]) => (
    <QueryClientProvider>
      <MattermostContext value={session}>
        <UploadContextProvider ref={ref} posts={posts}>
          {(items) => (
            <UploadContext.Consumer>
              {(uploads) => {
                ({ uploadItems } = uploads);
                return items.map(({ data }) => data.name).join();
              }}
            </UploadContext.Consumer>
          )}
        </UploadContextProvider>
      </MattermostContext>
    </QueryClientProvider>
  );
  const { container, rerender } = render(renderWithPosts([]));
  return {
    ref,
    container,
    add: (...items: UploadItem[]) => act(() => uploadItems?.(items)),
    // Renders the same tree again with other posts. The provider stays mounted, so its own list of
    // uploads is kept.
    setPosts: (posts: ChatItem[]) => rerender(renderWithPosts(posts)),
  };
}

test('without a channel, an upload stays until it succeeds, is cancelled, or is removed after an error', () => {
  const [posted, canceled, failed] = [createUpload('a.pdf'), createUpload('b.pdf'), createUpload('c.pdf')];
  const { ref, container, add } = renderUploads();
  add(posted, canceled, failed);
  expect(container.textContent).toBe('a.pdf,b.pdf,c.pdf');

  // In the app, the message bubble of each file would do this when there is no channel.
  for (const { data } of [posted, canceled, failed]) getTransfer(data.identifier).start();
  act(() => getTransfer(posted.data.identifier).finish('success'));
  expect(container.textContent).toBe('b.pdf,c.pdf');
  act(() => getTransfer(canceled.data.identifier).cancel());
  expect(container.textContent).toBe('c.pdf');
  // Unlike success and cancelling, an error leaves the upload in the list. It goes away only when
  // `removeItem` finds it by its file name.
  act(() => getTransfer(failed.data.identifier).finish('error'));
  expect(container.textContent).toBe('c.pdf');
  act(() => ref.current?.removeItem('c.pdf'));
  expect(container.textContent).toBe('');
});

test('an upload that another program posts itself does not appear again after the event for its post', () => {
  jest.useFakeTimers();
  const wsm = new WebsocketManager();
  let emitPost: ((message: SocketMessage) => void) | undefined;
  // Keeps the provider's handler for `POSTED`, so the test can emit the event without a
  // connection. The returned function takes the place of the unsubscribe function, which the
  // provider's effect uses as its cleanup.
  jest.spyOn(wsm, 'subscribe').mockImplementation((event, handler) => {
    if (event === WebsocketEvents.POSTED) emitPost = handler;
    return () => {};
  });
  const { container, add, setPosts } = renderUploads({ wsm } as ContextType<typeof MattermostContext>);
  const [posted, pending] = [createUpload('a.pdf'), createUpload('b.pdf')];
  add(posted, pending);
  // A post carries the identifier of its upload as its message, and the provider matches the two
  // by it. The post below therefore hides a.pdf, although the upload is still stored.
  const message = posted.data.identifier;
  setPosts([{ type: 'file', data: { name: 'a.pdf', message } } as ChatItem]);
  expect(container.textContent).toBe('b.pdf');

  // The handler ignores events without `otherFile`, and expects `post` as a JSON string.
  emitPost?.({ event: 'posted', seq: 1, data: { post: JSON.stringify({ message }), otherFile: 'true' } });
  // Runs the provider's removal timer of 1000 ms at once. The fake timers must be active before
  // the event, because its handler sets that timer.
  act(() => jest.runAllTimers());
  // Without posts, nothing hides a.pdf any more. It stays away only if the event has removed it
  // from the stored uploads.
  setPosts([]);
  expect(container.textContent).toBe('b.pdf');
  jest.useRealTimers();
});
