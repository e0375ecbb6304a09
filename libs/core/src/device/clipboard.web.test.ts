import { copyText } from './clipboard';

test('copyText returns whether it succeeded, and does not throw when the browser refuses', async () => {
  await expect(copyText('a')).resolves.toBe(false);
  const writeText = jest.fn(async (text: string) => {
    if (text === 'b') throw new DOMException('', 'NotAllowedError');
  });
  Object.defineProperty(navigator, 'clipboard', { value: { writeText }, configurable: true });
  await expect(copyText('b')).resolves.toBe(false);
  await expect(copyText('سلام')).resolves.toBe(true);
  expect(writeText).toHaveBeenLastCalledWith('سلام');
});
