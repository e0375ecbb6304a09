import { FulfillmentStatus } from '../documents';
import { parseMetadata } from '../metadata';
import { calculateReturnedQuantities } from './status';

test('what came back of each line, over all its returns', () => {
  const sent = (status: FulfillmentStatus, quantity: number) => ({
    status,
    lines: [{ quantity, orderLine: { id: 'soap' } }],
  });
  const { Returned, Fulfilled } = FulfillmentStatus;
  const fulfillments = [sent(Returned, 1), sent(Fulfilled, 4), sent(Returned, 2)];
  const lines = [{ id: 'soap' }, { id: 'cream' }];
  expect(calculateReturnedQuantities({ lines, fulfillments })).toEqual({ soap: 3, cream: 0 });
  expect(calculateReturnedQuantities()).toEqual({});
});

test('one list of pairs always gives the same record', () => {
  const pairs = [
    { key: 'code', value: 'old' },
    { key: 'code', value: 'new' },
  ];
  expect(parseMetadata(pairs)).toEqual({ code: 'new' });
  expect(parseMetadata(pairs)).toBe(parseMetadata(pairs));
  expect(parseMetadata(undefined)).toEqual({});
});
