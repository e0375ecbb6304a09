import { FulfillmentStatus } from '../documents';
import { parseMetadata } from '../metadata';
import { calculateReturnedQuantities } from './status';

test('calculateReturnedQuantities adds up all returns of each order line', () => {
  const createFulfillment = (status: FulfillmentStatus, ...quantities: number[]) => ({
    status,
    lines: quantities.map((quantity) => ({ quantity, orderLine: { id: 'soap' } })),
  });
  const { Returned, Fulfilled } = FulfillmentStatus;
  const fulfillments = [
    createFulfillment(Returned, 1),
    createFulfillment(Fulfilled, 4),
    createFulfillment(Returned, 2, 5),
  ];
  const lines = [{ id: 'soap' }, { id: 'cream' }];
  expect(calculateReturnedQuantities({ lines, fulfillments })).toEqual({ soap: 8, cream: 0 });
  expect(calculateReturnedQuantities()).toEqual({});
});

test('parseMetadata returns the same object for the same list, so that React can skip updates', () => {
  const pairs = [
    { key: 'code', value: 'old' },
    { key: 'code', value: 'new' },
  ];
  expect(parseMetadata(pairs)).toEqual({ code: 'new' });
  expect(parseMetadata(pairs)).toBe(parseMetadata(pairs));
  expect(parseMetadata(undefined)).toEqual({});
});
