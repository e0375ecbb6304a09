import type { PickedFile } from '@mirvela/core/src/device/photo';
import { Date, DateFormat } from '@mirvela/date';
import type { ReplyTarget, UploadItem } from '../types';

let count = 0;

/** Tells the post of a file from all others: it becomes its message. */
export const createUploadIdentifier = () =>
  [globalThis.Date.now(), count++, Math.floor(Math.random() * 1_000_000)].join('-');

function getUploadItemType(type: string): UploadItem['type'] {
  // Pictures that no browser and not every phone can show.
  if (/hei[cf]/i.test(type)) return 'fileUpload';
  if (type.includes('image')) return 'imageUpload';
  return type.includes('audio') ? 'voiceUpload' : 'fileUpload';
}

type ChosenFile = Pick<PickedFile, 'name' | 'type'> & { data: string | Blob };

/** What the chat shows of a file until its post is there. */
export const createUploadItem = ({ data, name, type }: ChosenFile, replyTo?: ReplyTarget): UploadItem => ({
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
