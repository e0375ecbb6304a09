import { getPendingPhoto, pickFiles, pickPhoto } from './pickers';

const mockPickDocuments = jest.fn();
const mockLaunchCamera = jest.fn();
/** The photo that Android returns once, after it has ended the app while the camera was open. */
let mockPendingResult: object | null = null;
let mockIsCameraAllowed = true;
const mockResize = jest.fn(async (..._args: unknown[]) => ({ uri: 'file:///small.jpg' }));
jest.mock('expo-document-picker', () => ({ getDocumentAsync: () => mockPickDocuments() }));
jest.mock('expo-image-picker', () => ({
  requestCameraPermissionsAsync: async () => ({ granted: mockIsCameraAllowed }),
  launchCameraAsync: () => mockLaunchCamera(),
  getPendingResultAsync: async () => {
    const result = mockPendingResult;
    mockPendingResult = null;
    return result;
  },
}));
jest.mock('expo-image-manipulator', () => ({
  manipulateAsync: (...args: unknown[]) => mockResize(...args),
  SaveFormat: { JPEG: 'jpeg' },
}));

test('large photos are resized to JPEG, and small photos stay unchanged', async () => {
  const photo = { uri: 'file:///a.heic', fileName: 'a.heic', mimeType: 'image/heic', fileSize: 9e6 };
  mockLaunchCamera.mockResolvedValueOnce({ assets: [{ ...photo, width: 3200, height: 2400 }] });
  expect(await pickPhoto('camera', 'chat')).toEqual({
    data: 'file:///small.jpg',
    name: expect.stringMatching(/^[\d-]{10}_[\d-]{8}\.jpg$/),
    type: 'image/jpeg',
    size: undefined,
  });
  expect(mockResize.mock.calls[0]?.[1]).toEqual([{ resize: { width: 1600 } }]);

  mockLaunchCamera.mockResolvedValueOnce({ assets: [{ ...photo, width: 800, height: 600 }] });
  expect(await pickPhoto('camera', 'chat')).toMatchObject({
    data: photo.uri,
    type: 'image/heic',
    size: 9e6,
  });
});

test('canceling returns no photo and no documents', async () => {
  mockLaunchCamera.mockResolvedValueOnce({ canceled: true, assets: null });
  mockPickDocuments.mockResolvedValueOnce({ canceled: true, assets: null });
  expect([await pickPhoto('camera', 'chat'), await pickFiles(['image/*'], true)]).toEqual([undefined, []]);
});

test('a photo that was taken when Android ended the app is returned only to the chat that asked for it', async () => {
  const photo = { uri: 'file:///a.jpg', fileName: 'a.jpg', mimeType: 'image/jpeg', width: 800, height: 600 };
  mockLaunchCamera.mockResolvedValue({ canceled: true, assets: null });
  await pickPhoto('camera', 'chat');
  mockPendingResult = { canceled: false, assets: [photo] };
  expect(await getPendingPhoto('another chat')).toBeUndefined();
  expect(await getPendingPhoto('chat')).toMatchObject({ data: photo.uri, type: 'image/jpeg' });
  expect(await getPendingPhoto('chat')).toBeUndefined();

  mockPendingResult = { canceled: false, assets: [photo] };
  await pickPhoto('camera', 'another chat');
  expect(await getPendingPhoto('another chat')).toBeUndefined();

  await pickPhoto('camera');
  mockPendingResult = { canceled: false, assets: [photo] };
  expect([await getPendingPhoto('another chat'), await getPendingPhoto()]).toEqual([undefined, undefined]);
});

test('pickPhoto rejects if the user denies access to the camera', async () => {
  mockIsCameraAllowed = false;
  await expect(pickPhoto('camera', 'chat')).rejects.toThrow('No access to the camera');
});
