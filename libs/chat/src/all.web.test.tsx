import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { resetMattermostAuth, updateAuth, updateMattermostAuth } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import * as chat from './all';

// Other programs call these exports with the arguments below and read these fields of the results. If a test or a type
// check fails here after a renaming, undo the renaming.

const post = {
  id: 'p',
  type: '',
  message: 'سلام',
  userId: 'doctor',
  channelId: 'c',
  rootId: '',
  createAt: 1_735_700_000_000,
  metadata: {},
};
const pdf = { id: 'f', name: 'a.pdf', size: 4, mimeType: 'application/pdf' };
const newPost = { channelId: 'c', message: 'سلام', fileIds: [] };

const RESPONSES: Record<string, unknown> = {
  [`GET ${chat.URLS.CHANNELS}`]: [{ id: 'c', type: 'P', totalMsgCount: 5 }],
  [`GET ${chat.URLS.CHANNEL_MEMBERS}`]: [{ channelId: 'c', msgCount: 3 }],
  'GET chat/v4/channels/c/posts': { order: ['p'], posts: { p: post }, prevPostId: '' },
  'POST chat/v4/posts': post,
  'GET chat/v4/files/f/info': pdf,
  'GET chat/v4/files/f': new Blob(['%PDF'], { type: pdf.mimeType }),
};

let requests: unknown[][] = [];
const handleRequest = (method: string) => async (path: string, body?: unknown) => {
  requests.push(method === 'POST' ? [method, path, body] : [method, path]);
  const headers = { 'content-type': pdf.mimeType };
  return { data: RESPONSES[`${method} ${path}`] ?? {}, status: 200, headers };
};

beforeEach(() => {
  requests = [];
  const instance = {
    get: handleRequest('GET'),
    post: handleRequest('POST'),
    delete: handleRequest('DELETE'),
  };
  Object.assign(chat.MattermostFetchApi, { instance });
  store.dispatch(updateAuth({ access: 'a' }));
  store.dispatch(updateMattermostAuth({ token: 't', userId: 'me', teamId: 'team' }));
});

const renderChatHook = <Result,>(useHook: () => Result) =>
  renderHook(useHook, {
    wrapper: ({ children }: { children: ReactNode }) => (
      <StateManagementProvider>
        <QueryClientProvider>
          <chat.MattermostProvider environment="production" storeName="web" projectName="console" version="1">
            {children}
          </chat.MattermostProvider>
        </QueryClientProvider>
      </StateManagementProvider>
    ),
  }).result;

test('the session signs in and resets the chat account', async () => {
  const account = { token: 'new', userId: 'me', teamId: 'team' };
  jest.spyOn(chat.MattermostFetchApi, 'initialize').mockResolvedValue({ cache: undefined });
  Object.assign(FetchApi, { instance: { get: async () => ({ data: account }) } });
  store.dispatch(resetMattermostAuth());
  const session = renderChatHook(chat.useMattermost);
  await act(async () => expect(await session.current.initializeFetchApi()).toBe('new'));
  expect(session.current).toMatchObject({
    me: account,
    isSuccessLogin: true,
    isErrorLogin: false,
    isLoadingLogin: false,
  });
  act(() => session.current.reset());
  expect(session.current.me).toEqual({});

  const login = renderChatHook(() => chat.useMattermostLogin());
  await act(async () => expect((await login.current.mutateAsync()).data).toEqual(account));
});

test('a listener receives the events of the chat server', async () => {
  const sockets: WebSocket[] = [];
  globalThis.WebSocket = class {
    constructor() {
      sockets.push(this as unknown as WebSocket);
    }
    send() {}
    close() {}
  } as unknown as typeof WebSocket;
  const [onPost, onMissedEvents] = [jest.fn(), jest.fn()];
  const manager = new chat.WebsocketManager();
  const useSocketListener = manager.withMattermostSocketListener();
  const useMissedMessageListener = manager.withMattermostMissedMessageListener();
  renderHook(() => {
    useSocketListener(chat.WebsocketEvents.POSTED, onPost);
    useMissedMessageListener(onMissedEvents);
  });
  await manager.init('production');
  manager.createClient('t');
  await manager.initializeClient();
  const data = { post: JSON.stringify({ id: 'p' }) };
  for (const [seq, event] of ['hello', 'posted'].entries())
    sockets[0]?.onmessage?.({ data: JSON.stringify({ seq, event, data }) } as MessageEvent);
  manager.close();
  expect(onMissedEvents).toHaveBeenCalledTimes(1);
  expect(onPost).toHaveBeenCalledWith(expect.objectContaining({ data }));
  expect([chat.isPayloadPost(post), chat.isPayloadPost(post, true)]).toEqual([false, undefined]);
});

test('the hooks for channels load, count and mark posts', async () => {
  const onSuccess = jest.fn();
  const result = renderChatHook(() => ({
    channels: chat.useMattermostChannels(true, true),
    members: chat.useMattermostChannelMembers(true, true),
    counts: chat.useMattermostMentionCounts(true),
    channelUpdate: chat.useUpdateMattermostChannel(),
    memberUpdate: chat.useUpdateMattermostChannelMember(),
    lists: chat.useInvalidateMattermostChannelsAndMembers(),
    view: chat.useViewChannelMutation(onSuccess),
  }));
  await waitFor(() => expect(result.current.counts.unreadMessages).toBe(1));
  await act(async () => result.current.channelUpdate.callback('c', 2));
  expect(result.current.channels.data?.[0]?.totalMsgCount).toBe(7);
  expect(result.current.counts.unreadCountInChannel('c')).toBe(4);
  await act(async () => result.current.memberUpdate.callback('c', 1));
  expect(result.current.members.data?.[0]?.msgCount).toBe(4);
  await act(async () => void (await result.current.view.mutateAsync({ channelId: 'c' })));
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(requests.at(-1)).toEqual(['POST', chat.URLS.VIEW_CHANNEL, { channelId: 'c' }]);
  await act(async () => void (await result.current.lists.invalidate()));
  expect(requests).toHaveLength(5);
});

test('the hooks for posts load, create, update and delete posts', async () => {
  const [onCreated, onDeleted] = [jest.fn(), jest.fn()];
  const result = renderChatHook(() => ({
    posts: chat.useChannelPosts('c', true),
    creation: chat.useCreatePostMutation(onCreated),
    deletion: chat.useDeletePostMutation(onDeleted),
    update: chat.useUpdateChannelPosts('c'),
    removal: chat.useDeleteChannelPosts('c'),
    refetch: chat.useInvalidateChannelPosts('c'),
  }));
  await waitFor(() => expect(result.current.posts.data.map(({ type }) => type)).toEqual(['message', 'date']));
  await act(async () => result.current.update.updatePosts({ ...post, id: 'q', createAt: post.createAt + 1 }));
  expect(result.current.posts.pagingInfo?.order).toEqual(['q', 'p']);
  await act(async () => expect(await result.current.removal.callback('q')).toBe(true));
  await act(async () => void (await result.current.creation.mutateAsync(newPost)));
  expect(onCreated).toHaveBeenCalledWith(post, newPost);
  await act(async () => void (await result.current.deletion.mutateAsync('p')));
  expect(onDeleted).toHaveBeenCalledWith(expect.objectContaining({ status: 200 }), 'p');
  expect(result.current.posts.data).toEqual([]);
  await act(async () => void (await result.current.refetch.invalidate()));
  expect(requests.map(([method, path]) => `${method} ${path}`)).toEqual([
    'GET chat/v4/channels/c/posts',
    'POST chat/v4/posts',
    'DELETE chat/v4/posts/p',
    'GET chat/v4/channels/c/posts',
  ]);
});

test('the hooks for files download and upload, and report the progress', async () => {
  const [onDownloaded, onLoaded, onUploaded] = [jest.fn(), jest.fn(), jest.fn()];
  const uploadResponse = { file_infos: [{ id: 'new' }] };
  globalThis.XMLHttpRequest = class {
    upload = {} as XMLHttpRequestUpload;
    status = 201;
    responseText = JSON.stringify(uploadResponse);
    onload?: () => void;
    open() {}
    setRequestHeader() {}
    send() {
      this.onload?.();
    }
  } as unknown as typeof XMLHttpRequest;
  const doNothing = () => undefined;
  const result = renderChatHook(() => ({
    file: chat.useChatFile(true, 'f', doNothing, new AbortController(), doNothing, onDownloaded),
    bubble: chat.useFileUploadDownload({ mode: 'download', fileId: 'f', name: 'a.pdf' }, doNothing, onLoaded),
    upload: chat.useUploadFileMutation('b.pdf', 'c', doNothing, new AbortController(), doNothing, onUploaded),
  }));
  const file = { uri: expect.stringMatching(/^data:/), mimeType: pdf.mimeType, size: pdf.size };
  await waitFor(() => expect(onDownloaded).toHaveBeenCalledWith(file));
  expect(result.current.file.data).toEqual(file);
  expect(result.current.bubble).toMatchObject({ status: 'success', progress: 0, canceled: false });
  await act(async () => result.current.bubble.handlePress());
  expect(onLoaded).toHaveBeenCalledWith(file, 'a.pdf');
  await act(async () => void (await result.current.upload.mutateAsync(new File(['a'], 'b.pdf'))));
  expect(onUploaded.mock.calls[0]?.[0]).toEqual(uploadResponse);
});
