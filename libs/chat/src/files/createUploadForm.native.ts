import type { PendingUpload } from '../types';

type NativeFormData = FormData & { getParts: () => { headers: Record<string, string> }[] };

/**
 * The form with a file, which phones read from its address while they send it. React Native encodes the whole name, and
 * the chat server takes it as it stands: it goes as browsers write it.
 */
export function createUploadForm(uri: PendingUpload['data'], name: string): FormData {
  const form = new FormData() as NativeFormData;
  // Android sends none without a type.
  form.append('files', { uri, name, type: 'application/octet-stream' } as unknown as Blob);
  const parts = form.getParts();
  const filename = name.replace(/["\r\n]/g, encodeURIComponent);
  for (const { headers } of parts)
    headers['content-disposition'] = `form-data; name="files"; filename="${filename}"`;
  form.getParts = () => parts;
  return form;
}
