import { filterToQuery, queryToFilter } from './filterQuery';

test('a filter is converted to query parameters without empty values, and back', () => {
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
  expect(filterToQuery(filter)).toEqual(query);
  expect(queryToFilter(query)).toEqual({ category: ['3', '7'], online: false, page: '2', name: 'درد' });
});

test('list items are sorted by index, and malformed list keys are kept as plain keys', () => {
  const query = { 'a[10]': 'last', 'a[2]': 'true', 'b[x]': '1', '[0]': '2' };
  expect(queryToFilter(query)).toEqual({ a: [true, 'last'], 'b[x]': '1', '[0]': '2' });
});
