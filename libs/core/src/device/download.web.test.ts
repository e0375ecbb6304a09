import { download } from './download';

const saved: string[] = [];
const log = jest.spyOn(console, 'error').mockImplementation(() => undefined);

beforeEach(() => {
  saved.length = 0;
  log.mockClear();
  URL.createObjectURL = () => 'blob:1';
  jest.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function click(
    this: HTMLAnchorElement,
  ) {
    saved.push(this.download);
  });
});

const answerWith = (ok: boolean) => {
  globalThis.fetch = jest.fn(async () => ({ ok, blob: async () => new Blob(['%PDF']) }) as Response);
};

test.each([
  ['https://files.mirvela.app/a/report.2025.pdf?key=1', 'report.2025.pdf'],
  ['https://files.mirvela.app/%DA%AF%D8%B2%D8%A7%D8%B1%D8%B4.pdf', 'گزارش.pdf'],
  ['https://files.mirvela.app/100%.pdf', '100%.pdf'],
])('saves %s under its own name', async (address, name) => {
  answerWith(true);
  await expect(download(address)).resolves.toBe(true);
  expect(saved).toEqual([name]);
});

test('saves no refused answer and nothing of the page itself, and tells so without the address', async () => {
  answerWith(false);
  await expect(download('https://files.mirvela.app/secret.pdf')).resolves.toBe(false);
  await expect(download('data:text/html,secret')).resolves.toBe(false);
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(saved).toEqual([]);
  expect(log).toHaveBeenCalledTimes(2);
  expect(String(log.mock.calls)).not.toContain('secret');
});
