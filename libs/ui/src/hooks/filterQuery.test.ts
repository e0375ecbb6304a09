import { fromQuery, toQuery } from './filterQuery';

test('a filter as its address has it', () => {
  const filter = {
    category: [3, '', 7],
    online: false,
    page: 2,
    name: 'درد',
    ordering: '',
    city: null,
    tags: [],
  };
  const query = { 'category[0]': '3', 'category[2]': '7', online: 'false', page: '2', name: 'درد' };
  expect(toQuery(filter)).toEqual(query);
  expect(fromQuery(query)).toEqual({ category: ['3', '7'], online: false, page: '2', name: 'درد' });
});

test('whatever an address holds is read', () => {
  const query = { 'a[10]': 'last', 'a[2]': 'true', 'b[x]': '1', '[0]': '2' };
  expect(fromQuery(query)).toEqual({ a: [true, 'last'], 'b[x]': '1', '[0]': '2' });
});
