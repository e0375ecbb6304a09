import { getDocumentAsync } from 'expo-document-picker';
import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { createPhotoName, getPhotoScale, PHOTO_QUALITY, type PhotoSource, type PickedFile } from './photo';
import { storage } from './storage';

/** Storage key. The value is the id of the chat for which the user is taking a photo. */
const PHOTO_CHAT_ID_KEY = 'PHOTO_FOR';

/**
 * Lets the user choose files. The files are copied into the app's cache, because the app may not be allowed to read
 * the originals later.
 */
export async function pickFiles(types: string[], multiple: boolean): Promise<PickedFile[]> {
  const { assets } = await getDocumentAsync({ type: types, multiple, copyToCacheDirectory: true });
  return (assets ?? []).map(({ uri, name, mimeType: type = '', size }) => ({
    data: uri,
    name,
    type,
    size,
  }));
}

async function shrinkPhoto(photo: ImagePickerAsset): Promise<Partial<ImagePickerAsset>> {
  const { uri, width, height } = photo;
  const scale = getPhotoScale(width, height);
  if (scale === 1) return photo;
  const actions = [{ resize: { width: Math.round(width * scale) } }];
  const resizedPhoto = await manipulateAsync(uri, actions, {
    compress: PHOTO_QUALITY,
    format: SaveFormat.JPEG,
  });
  return { uri: resizedPhoto.uri, mimeType: 'image/jpeg' };
}

async function toPickedFile(photo?: ImagePickerAsset): Promise<PickedFile | undefined> {
  if (!photo) return undefined;
  // If the phone can't resize the photo, send the original.
  const {
    uri,
    fileName,
    fileSize,
    mimeType: type = 'image/jpeg',
  } = await shrinkPhoto(photo).catch(() => photo);
  if (!uri) return undefined;
  return {
    data: uri,
    name: createPhotoName(new globalThis.Date(), type, fileName ?? ''),
    type,
    size: fileSize,
  };
}

/**
 * Android can end the app while the camera is open. It then delivers the photo after the next start, and only once.
 */
async function takePendingPhotoFromSystem() {
  try {
    const result = await getPendingResultAsync();
    return result && 'assets' in result ? result.assets?.[0] : undefined;
  } catch {
    // Treat an unreadable photo like a missing one.
    return undefined;
  }
}

/**
 * Returns the photo that the user was taking when Android ended the app. Only the chat that asked for the photo gets
 * it.
 */
export async function getPendingPhoto(chatId?: string): Promise<PickedFile | undefined> {
  return (await storage.getItem(PHOTO_CHAT_ID_KEY)) === chatId
    ? toPickedFile(await takePendingPhotoFromSystem())
    : undefined;
}

/**
 * Lets the user take or choose a photo, and scales it down for slow connections. `chatId` is the id of the chat that
 * gets the photo, even if Android ends the app in the meantime. Without it, the photo is lost in that case. Rejects if
 * the app may not use the camera.
 */
export async function pickPhoto(source: PhotoSource, chatId?: string): Promise<PickedFile | undefined> {
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted)
    throw new Error('No access to the camera');
  // Discard a photo from an earlier request. Otherwise this chat would receive it.
  await takePendingPhotoFromSystem();
  await (chatId === undefined
    ? storage.removeItem(PHOTO_CHAT_ID_KEY)
    : storage.setItem(PHOTO_CHAT_ID_KEY, chatId)
  ).catch(() => undefined);
  const launchPicker = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launchPicker({ mediaTypes: ['images'], quality: PHOTO_QUALITY });
  return toPickedFile(assets?.[0]);
}
