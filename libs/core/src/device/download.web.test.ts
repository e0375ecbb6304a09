import { download } from './download';

const savedNames: string[] = [];
const errorLog = jest.spyOn(console, 'error').mockImplementation(() => undefined);

beforeEach(() => {
  savedNames.length = 0;
  errorLog.mockClear();
  URL.createObjectURL = () => 'blob:1';
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function click(
    this: HTMLAnchorElement,
  ) {
    savedNames.push(this.download);
  });
});

const mockResponse = (ok: boolean) => {
  globalThis.fetch = jest.fn(async () => ({ ok, blob: async () => new Blob(['%PDF']) }) as Response);
};

test.each([
  ['https://files.mirvela.app/a/report.2025.pdf?key=1', 'report.2025.pdf'],
  ['https://files.mirvela.app/%DA%AF%D8%B2%D8%A7%D8%B1%D8%B4.pdf', 'گزارش.pdf'],
  ['https://files.mirvela.app/100%.pdf', '100%.pdf'],
])('%s is saved as %s', async (url, name) => {
  mockResponse(true);
  await expect(download(url)).resolves.toBe(true);
  expect(savedNames).toEqual([name]);
});

test('failed responses and data URLs are not saved, and the logged error does not contain the URL', async () => {
  mockResponse(false);
  await expect(download('https://files.mirvela.app/secret.pdf')).resolves.toBe(false);
  await expect(download('data:text/html,secret')).resolves.toBe(false);
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(savedNames).toEqual([]);
  expect(errorLog).toHaveBeenCalledTimes(2);
  expect(String(errorLog.mock.calls)).not.toContain('secret');
});
