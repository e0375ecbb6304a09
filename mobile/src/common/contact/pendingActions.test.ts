/*
 * Checks which handler a pending action reaches, with what body, and which next step comes back.
 * Recording fakes replace the clinic and shop functions, so a case fails on an extra call as well
 * as on a missing one.
 */
import { type PendingAction, runPendingAction } from './pendingActions';

/**
 * Strings, as they arrive from a link. The first case expects them as the numbers 7 and 12.
 */
const VISIT = { categoryId: '7', doctorVisitType: '12' };

test.each<[string, PendingAction, unknown[], object]>([
  [
    'creates a reservation, and converts ids from a link to numbers',
    { ...VISIT, doctorId: 3, productId: 'p', isECommerce: true },
    ['createReservation', { categoryId: 7, doctorVisitType: 12 }],
    { to: 'clinicCheckout', reservationId: 'r1' },
  ],
  [
    'requests a notification when the doctor is online, if the visit type is missing',
    { categoryId: 7, doctorId: 3, productId: 'p' },
    ['notifyWhenDoctorIsOnline', { doctorId: 3 }],
    { to: 'back' },
  ],
  [
    'adds the product to the wait-list',
    { productId: 'p', isECommerce: 1 },
    ['addToWaitList', { productId: 'p' }],
    { to: 'back' },
  ],
  ['opens the checkout of the shop', { isECommerce: 'true' }, [], { to: 'shopCheckout' }],
  ['goes back if no action is pending', { isECommerce: 'false' }, [], { to: 'back' }],
])('%s', async (_title, pendingAction, expectedCalls, expectedNextStep) => {
  const calls: unknown[] = [];
  // Name and body are pushed as two entries, hence the flat lists in the table. Only the
  // reservation case reads the returned code.
  const createHandler = (name: string) => async (body: unknown) => {
    calls.push(name, body);
    return { data: { code: 'r1' } };
  };
  const handlers = {
    createReservation: createHandler('createReservation'),
    notifyWhenDoctorIsOnline: createHandler('notifyWhenDoctorIsOnline'),
    addToWaitList: createHandler('addToWaitList'),
  };
  await expect(runPendingAction(pendingAction, handlers)).resolves.toEqual(expectedNextStep);
  expect(calls).toEqual(expectedCalls);
});

// Covers the three actions that need a handler; none may throw when it is absent.
test('goes back if there is no handler for the pending action', async () => {
  for (const pendingAction of [VISIT, { doctorId: 3 }, { productId: 'p' }])
    await expect(runPendingAction(pendingAction, {})).resolves.toEqual({ to: 'back' });
});
