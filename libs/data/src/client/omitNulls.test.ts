import { omitNulls } from './omitNulls';

test('null is removed from nested objects and arrays, and other empty values stay', () => {
  const sentAt = new globalThis.Date(0);
  const body = {
    id: 0,
    title: null,
    note: '',
    seen: false,
    link: { url: null, label: 'x' },
    items: [null, { id: 1, icon: null }, []],
    sentAt,
  };
  const result = omitNulls(body);
  expect(result).toStrictEqual({
    id: 0,
    note: '',
    seen: false,
    link: { label: 'x' },
    items: [{ id: 1 }, []],
    sentAt,
  });
  expect(omitNulls(null)).toBeUndefined();
});
