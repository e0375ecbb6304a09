import { createPhotoName, PHOTO_QUALITY, type PhotoSource, type PickedFile, photoScale } from './photo';

type Choice = { accept: string; multiple?: boolean; capture?: boolean };

/** Opens the browser's own chooser, which it allows only within a press. */
function choose({ accept, multiple = false, capture = false }: Choice): Promise<File[]> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, multiple, hidden: true });
  if (capture) input.setAttribute('capture', 'environment');
  // Safari forgets a chooser that stands nowhere.
  document.body.append(input);
  return new Promise((resolve) => {
    const end = () => {
      resolve([...(input.files ?? [])]);
      input.remove();
    };
    input.onchange = end;
    input.oncancel = end;
    input.click();
  });
}

const recordOf = (file: File): PickedFile => ({
  data: file,
  name: file.name,
  type: file.type,
  size: file.size,
});

/** Lets her choose files of the given types. None when she thinks better of it. */
export const pickDocuments = async (types: string[], multiple: boolean): Promise<PickedFile[]> =>
  (await choose({ accept: types.join(), multiple })).map(recordOf);

async function shrink(photo: File): Promise<Blob> {
  const picture = await createImageBitmap(photo);
  const canvas = document.createElement('canvas');
  const scale = photoScale(picture.width, picture.height);
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const drawing = canvas.getContext('2d');
  if (!drawing) return photo;
  drawing.fillStyle = 'white';
  drawing.fillRect(0, 0, canvas.width, canvas.height);
  drawing.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  const smaller = await new Promise<Blob | null>((done) => {
    canvas.toBlob(done, 'image/jpeg', PHOTO_QUALITY);
  });
  return smaller && smaller.size < photo.size ? smaller : photo;
}

/** Takes a photo, or lets her choose one, and makes it small enough for a weak connection. */
export async function pickPhoto(from: PhotoSource, _place: string): Promise<PickedFile | undefined> {
  const [photo] = await choose({ accept: 'image/*', capture: from === 'camera' });
  if (!photo) return undefined;
  // What the browser can't draw goes as it is.
  const sent = await shrink(photo).catch(() => photo);
  const name = createPhotoName(new globalThis.Date(), sent.type, sent === photo ? photo.name : undefined);
  return recordOf(new File([sent], name, { type: sent.type }));
}

/** A browser's camera ends no page. */
export const getPendingPhoto = async (_place: string): Promise<PickedFile | undefined> => undefined;
