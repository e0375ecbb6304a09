import { omitNulls } from './omitNulls';

test('what a server writes as null is left out at every depth, and nothing else is', () => {
  const sent = new globalThis.Date(0);
  const body = {
    id: 0,
    title: null,
    note: '',
    seen: false,
    link: { url: null, label: 'x' },
    items: [null, { id: 1, icon: null }, []],
    sent,
  };
  const read = omitNulls(body);
  expect(read).toStrictEqual({
    id: 0,
    note: '',
    seen: false,
    link: { label: 'x' },
    items: [{ id: 1 }, []],
    sent,
  });
  expect(omitNulls(null)).toBeUndefined();
});
