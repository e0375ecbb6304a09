import { type PendingAction, runPendingAction } from './pendingActions';

const VISIT = { categoryId: '7', doctorVisitType: '12' };

test.each<[string, PendingAction, unknown[], object]>([
  [
    'a reservation, whose numbers a link brings as texts',
    { ...VISIT, doctorId: 3, productId: 'p', isECommerce: true },
    ['reserve', { categoryId: 7, doctorVisitType: 12 }],
    { to: 'clinicCheckout', reservationId: 'r1' },
  ],
  [
    'a notice, when the visit is not whole',
    { categoryId: 7, doctorId: 3, productId: 'p' },
    ['notice', { doctorId: 3 }],
    { to: 'back' },
  ],
  [
    'a place on the wait-list',
    { productId: 'p', isECommerce: 1 },
    ['list', { productId: 'p' }],
    { to: 'back' },
  ],
  ['the checkout of the shop', { isECommerce: 'true' }, [], { to: 'shopCheckout' }],
  ['nothing', { isECommerce: 'false' }, [], { to: 'back' }],
])('%s', async (_name, pending, called, onward) => {
  const calls: unknown[] = [];
  const answer = (name: string) => async (body: unknown) => {
    calls.push(name, body);
    return { data: { code: 'r1' } };
  };
  const services = {
    createReservation: answer('reserve'),
    requestDoctorNotice: answer('notice'),
    addToWaitList: answer('list'),
  };
  await expect(runPendingAction(pending, services)).resolves.toEqual(onward);
  expect(calls).toEqual(called);
});

test('what nobody can carry out yet leads back', async () => {
  for (const pending of [VISIT, { doctorId: 3 }, { productId: 'p' }])
    await expect(runPendingAction(pending, {})).resolves.toEqual({ to: 'back' });
});
