import { cancelPost, createPost } from '../posts/posts';
import type { QueryCacheAccess } from '../socket/runAfterFetch';
import type { PendingUpload } from '../types';
import { getTransfer } from './Transfer';
import { uploadFile } from './uploadFile';

type UploadRequest = Pick<PendingUpload, 'name' | 'identifier' | 'rootId'> & {
  data?: PendingUpload['data'];
  channelId: string;
};
type Handlers = {
  /** Called when the file is uploaded. Its post is created after that. */
  onSuccess?: () => void;
  onError?: (error: unknown) => void;
  /** Called when the user cancels the upload. */
  onCancel?: () => void;
};

/**
 * Uploads a file and creates its post. Does nothing if this upload has already been started, so several components can
 * call it.
 */
export async function uploadOnce(
  cache: QueryCacheAccess,
  upload: UploadRequest,
  { onSuccess, onError, onCancel }: Handlers,
) {
  const { data, identifier: uploadId, channelId, rootId } = upload;
  const transfer = getTransfer(uploadId);
  if (transfer.getStatus() !== 'idle') return;
  const signal = transfer.start();
  let hasSignedOut = false;
  try {
    if (!data) throw new Error('"uploadData" Prop should be provided in "upload" mode.');
    const onSignOut = () => {
      hasSignedOut = true;
      transfer.cancel();
    };
    const response = await uploadFile(
      { ...upload, data },
      { signal, onSignOut, onProgress: transfer.updateProgress },
    );
    onSuccess?.();
    const fileIds = [response.file_infos[0].id];
    const body = { channelId, message: uploadId, fileIds, rootId };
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
