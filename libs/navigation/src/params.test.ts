import { goTo, navigationRef } from './navigation';

// The type check fails if a line below "@ts-expect-error" compiles.
test('opening a screen accepts only the parameters of that screen', () => {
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

  // @ts-expect-error: misspelt required parameter
  goTo('Chat', { reservation: 7 });
  // @ts-expect-error: required path parameter is missing
  goTo('Chat');
  // @ts-expect-error: misspelt optional parameter
  goTo('EditCalendar', { isStart: true });
  // @ts-expect-error: tabs have no parameters
  goTo('Home', { id: 1 });
  // @ts-expect-error: unknown screen name
  goTo('Chats');
});
