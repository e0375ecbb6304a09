import { createUploadForm } from './createUploadForm';

// Node's own `FormData` has no `getParts`. Use the one of React Native.
global.FormData = jest.requireActual('react-native/Libraries/Network/FormData').default;

test.each([
  ['جواب آزمایش.pdf', 'جواب آزمایش.pdf'],
  ['a "b"\r\n.pdf', 'a %22b%22%0D%0A.pdf'],
])('a file called %j is uploaded with its original name', (name, filename) => {
  const form = createUploadForm('file:///1.pdf', name) as FormData & { getParts: () => object[] };
  const headers = {
    'content-disposition': `form-data; name="files"; filename="${filename}"`,
    'content-type': 'application/octet-stream',
  };
  expect(form.getParts()).toMatchObject([{ uri: 'file:///1.pdf', headers }]);
});
