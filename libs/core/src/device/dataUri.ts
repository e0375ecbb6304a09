/** Only for Base64-encoded "data:" URIs. */
export function dataURItoBlob(dataURI: string): Blob {
  const commaIndex = dataURI.indexOf(',');
  const type = /^data:([^;,]*)/.exec(dataURI)?.[1];
  const binaryText = atob(dataURI.slice(commaIndex + 1));
  const bytes = new Uint8Array(binaryText.length);
  for (let index = 0; index < binaryText.length; index += 1) bytes[index] = binaryText.charCodeAt(index);
  return new Blob([bytes], { type });
}

export const blobToDataURL = (blob: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.onabort = () => reject(new Error('Read aborted'));
    reader.readAsDataURL(blob);
  });
