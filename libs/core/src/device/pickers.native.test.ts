import { getPendingPhoto, pickDocuments, pickPhoto } from './pickers';

const mockDocuments = jest.fn();
const mockCamera = jest.fn();
/** What Android hands over, once, when it has ended the app under the camera. */
let mockLeft: object | null = null;
let mockAllowed = true;
const mockResize = jest.fn(async (..._given: unknown[]) => ({ uri: 'file:///small.jpg' }));
jest.mock('expo-document-picker', () => ({ getDocumentAsync: () => mockDocuments() }));
jest.mock('expo-image-picker', () => ({
  requestCameraPermissionsAsync: async () => ({ granted: mockAllowed }),
  launchCameraAsync: () => mockCamera(),
  getPendingResultAsync: async () => {
    const left = mockLeft;
    mockLeft = null;
    return left;
  },
}));
jest.mock('expo-image-manipulator', () => ({
  manipulateAsync: (...given: unknown[]) => mockResize(...given),
  SaveFormat: { JPEG: 'jpeg' },
}));

test('a photo comes small, and as what it has become', async () => {
  const photo = { uri: 'file:///a.heic', fileName: 'a.heic', mimeType: 'image/heic', fileSize: 9e6 };
  mockCamera.mockResolvedValueOnce({ assets: [{ ...photo, width: 3200, height: 2400 }] });
  expect(await pickPhoto('camera', 'chat')).toEqual({
    data: 'file:///small.jpg',
    name: expect.stringMatching(/^[\d-]{10}_[\d-]{8}\.jpg$/),
    type: 'image/jpeg',
    size: undefined,
  });
  expect(mockResize.mock.calls[0]?.[1]).toEqual([{ resize: { width: 1600 } }]);

  mockCamera.mockResolvedValueOnce({ assets: [{ ...photo, width: 800, height: 600 }] });
  expect(await pickPhoto('camera', 'chat')).toMatchObject({ data: photo.uri, type: 'image/heic', size: 9e6 });
});

test('whoever thinks better of it has chosen nothing', async () => {
  mockCamera.mockResolvedValueOnce({ canceled: true, assets: null });
  mockDocuments.mockResolvedValueOnce({ canceled: true, assets: null });
  expect([await pickPhoto('camera', 'chat'), await pickDocuments(['image/*'], true)]).toEqual([
    undefined,
    [],
  ]);
});

test('a photo under which the app was ended reaches the chat that it was taken for, and no other', async () => {
  const photo = { uri: 'file:///a.jpg', fileName: 'a.jpg', mimeType: 'image/jpeg', width: 800, height: 600 };
  mockCamera.mockResolvedValue({ canceled: true, assets: null });
  await pickPhoto('camera', 'chat');
  mockLeft = { canceled: false, assets: [photo] };
  expect(await getPendingPhoto('another chat')).toBeUndefined();
  expect(await getPendingPhoto('chat')).toMatchObject({ data: photo.uri, type: 'image/jpeg' });
  expect(await getPendingPhoto('chat')).toBeUndefined();

  mockLeft = { canceled: false, assets: [photo] };
  await pickPhoto('camera', 'another chat');
  expect(await getPendingPhoto('another chat')).toBeUndefined();
});

test('without her leave there is no photo, and the caller hears of it', async () => {
  mockAllowed = false;
  await expect(pickPhoto('camera', 'chat')).rejects.toThrow('No access to the camera');
});
