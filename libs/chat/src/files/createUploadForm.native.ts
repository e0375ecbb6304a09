import type { PendingUpload } from '../types';

type NativeFormData = FormData & { getParts: () => { headers: Record<string, string> }[] };

/**
 * Creates the form data for an upload. React Native reads the file from `uri` while it sends it. React Native encodes
 * the whole file name, but the chat server doesn't decode it. So this function sets the
 * `content-disposition` header and escapes the same characters as browsers.
 */
export function createUploadForm(uri: PendingUpload['data'], name: string): FormData {
  const form = new FormData() as NativeFormData;
  // Android rejects files without a type.
  form.append('files', { uri, name, type: 'application/octet-stream' } as unknown as Blob);
  const parts = form.getParts();
  const filename = name.replace(/["\r\n]/g, encodeURIComponent);
  for (const { headers } of parts)
    headers['content-disposition'] = `form-data; name="files"; filename="${filename}"`;
  form.getParts = () => parts;
  return form;
}
