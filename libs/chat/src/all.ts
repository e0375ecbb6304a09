// Exports the session, posts, files and events of the chat for other programs. The app itself must import single files,
// so that its screens load only the code that they use.

export * from './channels/channels';
export { MattermostFetchApi } from './client';
export { useUploadFileMutation } from './files/uploadFile';
export { useChatFile } from './files/useChatFile';
export { useFileUploadDownload } from './files/useFileUploadDownload';
export {
  MattermostContext,
  MattermostProvider,
  useMattermost,
  useMattermostLogin,
} from './MattermostProvider';
export {
  useChannelPosts,
  useCreatePostMutation,
  useDeleteChannelPosts,
  useDeletePostMutation,
  useInvalidateChannelPosts,
  useMattermostInfiniteQuery,
  useUpdateChannelPosts,
} from './posts/posts';
export { isPayloadPost, WebsocketEvents } from './socket/events';
export { WebsocketManager } from './socket/WebsocketManager';
export * from './types';
export * from './urls';
