import type { PendingUpload } from '../types';

export function createUploadForm(data: PendingUpload['data'], name: string): FormData {
  const form = new FormData();
  form.append('files', data as Blob, name);
  return form;
}
