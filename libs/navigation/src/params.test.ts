import { goTo, navigationRef } from './navigation';

// What must not compile stands under "expect-error": the type check fails for a line that does.
test('a screen takes its own parameters alone', () => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation(() => undefined);
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  goTo('Chat', { reservationId: 7 });
  expect(dispatch).toHaveBeenLastCalledWith(
    expect.objectContaining({
      payload: expect.objectContaining({ name: 'Chat', params: { reservationId: 7 } }),
    }),
  );
  goTo('ReminderDetails');
  goTo('EditCalendar', { isStartPeriod: true, initialYear: 1404 });

  // @ts-expect-error: a misspelt name
  goTo('Chat', { reservation: 7 });
  // @ts-expect-error: one that the path needs is missing
  goTo('Chat');
  // @ts-expect-error: a misspelt name that isn't needed
  goTo('EditCalendar', { isStart: true });
  // @ts-expect-error: a tab takes none
  goTo('Home', { id: 1 });
  // @ts-expect-error: no such screen
  goTo('Chats');
});
