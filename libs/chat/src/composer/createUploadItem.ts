import { Date, DateFormat } from '@mirvela/date';
import type { PendingUpload, ReplyTarget, UploadItem } from '../types';

let uploadCount = 0;

/**
 * Creates a unique id for an upload. It is sent as the message of the post, so that the app can find the post of this
 * upload.
 */
export const createUploadIdentifier = () =>
  [globalThis.Date.now(), uploadCount++, Math.floor(Math.random() * 1_000_000)].join('-');

function getUploadItemType(mimeType: string): UploadItem['type'] {
  // Most browsers and some phones can't display HEIC pictures. Show them as files.
  if (/hei[cf]/i.test(mimeType)) return 'fileUpload';
  if (mimeType.includes('image')) return 'imageUpload';
  return mimeType.includes('audio') ? 'voiceUpload' : 'fileUpload';
}

export type FileOrRecording = Pick<PendingUpload, 'data' | 'name' | 'type'>;

/** Creates the chat entry that represents a file until its post is in the chat. */
export const createUploadItem = (
  { data, name, type }: FileOrRecording,
  replyTo?: ReplyTarget,
): UploadItem => ({
  type: getUploadItemType(type),
  data: {
    data,
    name,
    type,
    date: Date().toFormat(DateFormat.HourMinutes),
    identifier: createUploadIdentifier(),
    rootId: replyTo?.id,
  },
  replyTo,
});
