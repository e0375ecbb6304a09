/** The fields without which some hooks treat a response as an error. */
export const DEFAULT_BODY = { id: 7, code: 'c7', node: {} };

// Pass these handlers to a hook. The tests check that it calls them with the response, its body, an error or nothing.
export const onResponse = jest.fn();
export const onBody = jest.fn();
export const onError = jest.fn();
export const onDone = jest.fn();

/** Returns the handlers among a hook's arguments. They can also be fields of an argument. */
export const getHandlers = (args: readonly unknown[]) =>
  args.flatMap((arg) => [arg, ...Object.values(Object(arg))]);

/** Expects that a hook has called its success handlers. */
export function expectHandlersToBeCalled(args: readonly unknown[]) {
  const handlers = getHandlers(args);
  if (handlers.includes(onResponse))
    expect(onResponse.mock.lastCall?.[0]).toMatchObject({ status: 200, data: DEFAULT_BODY });
  if (handlers.includes(onBody)) expect(onBody.mock.lastCall).toEqual([DEFAULT_BODY]);
  if (handlers.includes(onDone)) expect(onDone).toHaveBeenCalledTimes(1);
}
