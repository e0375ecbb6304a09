import { runWhileSignedIn } from '@mirvela/data/src/store/runWhileSignedIn';
import { cancelPost, createPost } from '../posts/posts';
import type { Cache } from '../socket/afterFetch';
import type { PendingUpload } from '../types';
import { chatUploadLimiter } from './limits';
import { transferOf } from './Transfer';
import { uploadFile } from './upload';

type Pending = Pick<PendingUpload, 'name' | 'identifier' | 'rootId'> & {
  data?: PendingUpload['data'];
  channelId: string;
};
type Handlers = {
  /** The file has arrived; its post is still to come. */
  onSuccess?: () => void;
  onError?: (failure: unknown) => void;
  /** She has stopped it herself. */
  onCancel?: () => void;
};

/** Sends a pending file and posts it. Asked a second time for the same one, it does nothing. */
export async function uploadOnce(cache: Cache, pending: Pending, { onSuccess, onError, onCancel }: Handlers) {
  const { data, identifier, channelId, rootId } = pending;
  const transfer = transferOf(identifier);
  if (transfer.getStatus() !== 'idle') return;
  const signal = transfer.begin();
  let hasLeft = false;
  try {
    if (!data) throw new Error('"uploadData" Prop should be provided in "upload" mode.');
    const send = () => uploadFile({ ...pending, data }, signal, transfer.updateProgress);
    // Its post would go out in the next user's name.
    const leave = () => {
      hasLeft = true;
      transfer.cancel();
    };
    const fileId = await runWhileSignedIn(leave, () => chatUploadLimiter.run(send, signal));
    onSuccess?.();
    const body = { channelId, message: identifier, fileIds: [fileId], rootId };
    const sending = createPost(cache, body);
    signal.addEventListener('abort', () => {
      cancelPost(cache, body, sending);
      onCancel?.();
    });
    await sending;
    transfer.end('success');
  } catch (failure) {
    transfer.end('error');
    if (transfer.isCanceled() && !hasLeft) onCancel?.();
    else onError?.(failure);
  }
}
