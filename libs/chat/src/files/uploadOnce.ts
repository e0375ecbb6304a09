import { runWhileSignedIn } from '@mirvela/data/src/store/runWhileSignedIn';
import { cancelPost, createPost } from '../posts/posts';
import type { Cache } from '../socket/runAfterFetch';
import type { PendingUpload } from '../types';
import { chatUploadLimiter } from './limits';
import { getTransfer } from './Transfer';
import { uploadFile } from './uploadFile';

type UploadRequest = Pick<PendingUpload, 'name' | 'identifier' | 'rootId'> & {
  data?: PendingUpload['data'];
  channelId: string;
};
type Handlers = {
  /** The file has arrived; its post is still to come. */
  onSuccess?: () => void;
  onError?: (error: unknown) => void;
  /** She has stopped it herself. */
  onCancel?: () => void;
};

/** Sends a pending file and posts it. Asked a second time for the same one, it does nothing. */
export async function uploadOnce(
  cache: Cache,
  pending: UploadRequest,
  { onSuccess, onError, onCancel }: Handlers,
) {
  const { data, identifier, channelId, rootId } = pending;
  const transfer = getTransfer(identifier);
  if (transfer.getStatus() !== 'idle') return;
  const signal = transfer.start();
  let hasSignedOut = false;
  try {
    if (!data) throw new Error('"uploadData" Prop should be provided in "upload" mode.');
    const sendFile = () => uploadFile({ ...pending, data }, signal, transfer.updateProgress);
    // Its post would go out in the next user's name.
    const cancelAtSignOut = () => {
      hasSignedOut = true;
      transfer.cancel();
    };
    const fileId = await runWhileSignedIn(cancelAtSignOut, () => chatUploadLimiter.run(sendFile, signal));
    onSuccess?.();
    const body = { channelId, message: identifier, fileIds: [fileId], rootId };
    const postCreation = createPost(cache, body);
    signal.addEventListener('abort', () => {
      cancelPost(cache, body, postCreation);
      onCancel?.();
    });
    await postCreation;
    transfer.finish('success');
  } catch (error) {
    transfer.finish('error');
    if (transfer.isCanceled() && !hasSignedOut) onCancel?.();
    else onError?.(error);
  }
}
