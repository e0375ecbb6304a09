import { createPhotoName, getPhotoScale, PHOTO_QUALITY, type PhotoSource, type PickedFile } from './photo';

type FileDialogOptions = { accept: string; multiple?: boolean; capture?: boolean };

/** Opens the browser's file dialog. Browsers allow that only in the handler of a press. */
function openFileDialog({ accept, multiple = false, capture = false }: FileDialogOptions): Promise<File[]> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, multiple, hidden: true });
  if (capture) input.setAttribute('capture', 'environment');
  // Safari loses the chosen files if the input isn't part of the document.
  document.body.append(input);
  return new Promise((resolve) => {
    const finish = () => {
      resolve([...(input.files ?? [])]);
      input.remove();
    };
    input.onchange = finish;
    input.oncancel = finish;
    input.click();
  });
}

const toPickedFile = (file: File): PickedFile => ({
  data: file,
  name: file.name,
  type: file.type,
  size: file.size,
});

/** Returns an empty list if the user closes the dialog without choosing a file. */
export const pickFiles = async (types: string[], multiple: boolean): Promise<PickedFile[]> =>
  (await openFileDialog({ accept: types.join(), multiple })).map(toPickedFile);

async function shrinkPhoto(photo: File): Promise<Blob> {
  const bitmap = await createImageBitmap(photo);
  const canvas = document.createElement('canvas');
  const scale = getPhotoScale(bitmap.width, bitmap.height);
  canvas.width = Math.round(bitmap.width * scale);
  canvas.height = Math.round(bitmap.height * scale);
  const context = canvas.getContext('2d');
  if (!context) return photo;
  // JPEG has no transparency: without a background, transparent areas would turn black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
  bitmap.close();
  const smallerPhoto = await new Promise<Blob | null>((resolve) => {
    canvas.toBlob(resolve, 'image/jpeg', PHOTO_QUALITY);
  });
  return smallerPhoto && smallerPhoto.size < photo.size ? smallerPhoto : photo;
}

/** Lets the user take or choose a photo, and scales it down for slow connections. */
export async function pickPhoto(source: PhotoSource, _chatId?: string): Promise<PickedFile | undefined> {
  const [photo] = await openFileDialog({ accept: 'image/*', capture: source === 'camera' });
  if (!photo) return undefined;
  // If the browser can't draw the photo, send the original.
  const photoToSend = await shrinkPhoto(photo).catch(() => photo);
  const name = createPhotoName(
    new globalThis.Date(),
    photoToSend.type,
    photoToSend === photo ? photo.name : undefined,
  );
  return toPickedFile(new File([photoToSend], name, { type: photoToSend.type }));
}

/** Always undefined: the page stays open while the browser's camera is used, so no photo gets lost. */
export const getPendingPhoto = async (_chatId?: string): Promise<PickedFile | undefined> => undefined;
