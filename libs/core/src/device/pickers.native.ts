import { getDocumentAsync } from 'expo-document-picker';
import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { createPhotoName, PHOTO_QUALITY, type PhotoSource, type PickedFile, photoScale } from './photo';
import { storage } from './storage';

/** Lets her choose files of the given types, and copies them to where the app may read them later. */
export async function pickDocuments(types: string[], multiple: boolean): Promise<PickedFile[]> {
  const { assets } = await getDocumentAsync({ type: types, multiple, copyToCacheDirectory: true });
  return (assets ?? []).map(({ uri, name, mimeType = '', size }) => ({
    data: uri,
    name,
    type: mimeType,
    size,
  }));
}

async function shrink(photo: ImagePickerAsset): Promise<Partial<ImagePickerAsset>> {
  const { uri, width, height } = photo;
  const scale = photoScale(width, height);
  if (scale === 1) return photo;
  const smaller = [{ resize: { width: Math.round(width * scale) } }];
  const saved = await manipulateAsync(uri, smaller, { compress: PHOTO_QUALITY, format: SaveFormat.JPEG });
  return { uri: saved.uri, mimeType: 'image/jpeg' };
}

async function recordOf(photo?: ImagePickerAsset): Promise<PickedFile | undefined> {
  if (!photo) return undefined;
  // What the phone can't draw goes as it is.
  const { uri, fileName, fileSize, mimeType = 'image/jpeg' } = await shrink(photo).catch(() => photo);
  if (!uri) return undefined;
  return {
    data: uri,
    name: createPhotoName(new globalThis.Date(), mimeType, fileName ?? ''),
    type: mimeType,
    size: fileSize,
  };
}

/** Android may end the app while the camera is open, and hands over the photo at the next start. */
async function takeLeft() {
  try {
    const left = await getPendingResultAsync();
    return left && 'assets' in left ? left.assets?.[0] : undefined;
  } catch {
    // One that can't be read any more is as good as none.
    return undefined;
  }
}

/** The photo that she took for this place when the app was ended. No other place gets it. */
export async function getPendingPhoto(place: string): Promise<PickedFile | undefined> {
  return (await storage.getItem('PHOTO_FOR')) === place ? recordOf(await takeLeft()) : undefined;
}

/**
 * Takes a photo for a place in the app, or lets her choose one, and makes it small enough for a weak connection. Fails
 * without a camera.
 */
export async function pickPhoto(from: PhotoSource, place: string): Promise<PickedFile | undefined> {
  if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted)
    throw new Error('No access to the camera');
  // An earlier one belongs elsewhere.
  await takeLeft();
  await storage.setItem('PHOTO_FOR', place).catch(() => undefined);
  const launch = from === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: ['images'], quality: PHOTO_QUALITY });
  return recordOf(assets?.[0]);
}
