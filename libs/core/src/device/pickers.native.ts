import { getDocumentAsync } from 'expo-document-picker';
import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { PHOTO_QUALITY, type PhotoSource, type PickedFile, photoName, photoScale } from './photo';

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

/** Takes a photo, or lets her choose one, and makes it small enough for a weak connection. Fails without a camera. */
export async function pickPhoto(from: PhotoSource): Promise<PickedFile | undefined> {
  if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted)
    throw new Error('No access to the camera');
  const launch = from === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: ['images'], quality: PHOTO_QUALITY });
  if (!assets?.[0]) return undefined;
  const {
    uri,
    fileName,
    fileSize,
    mimeType = 'image/jpeg',
  } = await shrink(assets[0]).catch(
    // What the phone can't draw goes as it is.
    () => assets[0],
  );
  if (!uri) return undefined;
  return {
    data: uri,
    name: photoName(new globalThis.Date(), mimeType, fileName ?? ''),
    type: mimeType,
    size: fileSize,
  };
}
