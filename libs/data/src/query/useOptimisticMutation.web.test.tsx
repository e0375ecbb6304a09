/*
 * Checks the optimistic switch against a fake server that answers only when a test tells it to. A
 * click on the light's button changes the cached value at once, while the request stays in `calls`
 * until the test resolves or rejects it. Fetches and mutations are recorded separately, so each
 * test can choose which answer arrives first. The label is read from the cache, so it shows which
 * value has won.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { QueryClientProvider } from './QueryClientProvider';
import { useFetchApiQuery } from './useFetchApiQuery';
import { useOptimisticMutation } from './useOptimisticMutation';
import { useQueryClient } from './useQueryClient';

const LIGHT_KEY = ['light'];
const REFETCH_LABEL = 'refetch';

type PendingCall = { resolve: () => Promise<void>; reject: () => Promise<void> };

/** Records the requests, so that a test can respond to them in any order. */
function createFakeServer(createResponse: (newValue: boolean) => unknown = () => ({})) {
  const calls: (PendingCall & { newValue?: boolean })[] = [];
  const call = (newValue?: boolean) =>
    new Promise<never>((resolve, reject) => {
      calls.push({
        newValue,
        // `createResponse` runs when the test resolves the call, not when the request starts, so a
        // fetch returns the value that `isOnAtServer` has at that moment.
        resolve: () => act(async () => resolve(createResponse(newValue ?? false) as never)),
        reject: () => act(async () => reject(new Error())),
      });
    });
  return { calls, call };
}

let fetches: ReturnType<typeof createFakeServer>;
let mutations: ReturnType<typeof createFakeServer>;
let isOnAtServer = false;

function Light() {
  const { data, refetch } = useFetchApiQuery<{ isOn: boolean }>({
    queryKey: LIGHT_KEY,
    queryFn: () => fetches.call(),
  });
  const { setQueryData } = useQueryClient();
  const { mutate } = useOptimisticMutation<boolean>({
    mutationKey: LIGHT_KEY,
    mutationFn: (newValue) => mutations.call(newValue),
    affectedQueries: { queryKey: LIGHT_KEY, exact: true },
    updateCache: (isOn) =>
      setQueryData<{ isOn: boolean }>(LIGHT_KEY, (light) => {
        light.isOn = isOn;
      }),
  });
  const isOn = data?.isOn ?? false;
  return (
    <>
      <button type="button" onClick={() => mutate({ from: isOn, to: !isOn })}>
        {isOn ? 'on' : 'off'}
      </button>
      <button type="button" onClick={() => refetch()}>
        {REFETCH_LABEL}
      </button>
    </>
  );
}

const click = (name: string) => act(async () => fireEvent.click(screen.getByText(name)));
const expectButtonLabel = (name: string) => expect(screen.getByText(name)).toBeDefined();

beforeEach(async () => {
  isOnAtServer = false;
  fetches = createFakeServer(() => ({ data: { isOn: isOnAtServer } }));
  mutations = createFakeServer();
  render(
    <QueryClientProvider>
      <Light />
    </QueryClientProvider>,
  );
  // Answers the initial fetch, so the light is cached as off and later fetches start at index 1.
  await fetches.calls[0]?.resolve();
});

test('a fetch that started before a change does not undo it', async () => {
  await click(REFETCH_LABEL);
  await click('off');
  expectButtonLabel('on');
  await fetches.calls[1]?.resolve();
  expectButtonLabel('on');
  // This fetch starts before the server has received the change and finishes after it.
  await click(REFETCH_LABEL);
  await mutations.calls[0]?.resolve();
  await fetches.calls[2]?.resolve();
  expectButtonLabel('on');
  // The initial fetch and two clicks on refetch make three: a successful change adds none.
  expect(fetches.calls).toHaveLength(3);
});

test('changes are sent one after the other, and an error among them triggers a refetch', async () => {
  await click('off');
  await click('on');
  expectButtonLabel('off');
  // Both changes share a scope, so the second one waits until the first has settled.
  expect(mutations.calls.map(({ newValue }) => newValue)).toEqual([true]);
  await mutations.calls[0]?.reject();
  expectButtonLabel('off');
  expect(mutations.calls.map(({ newValue }) => newValue)).toEqual([true, false]);
  // The first change failed but may have been saved. The last success therefore still refetches,
  // and the server's "on" replaces the "off" that was sent.
  isOnAtServer = true;
  await mutations.calls[1]?.resolve();
  await fetches.calls[1]?.resolve();
  expectButtonLabel('on');
});

test('a failed change is rolled back', async () => {
  await click('off');
  await mutations.calls[0]?.reject();
  expectButtonLabel('off');
  // The second fetch is the refetch after the error. It is still unanswered, so "off" comes from
  // the restored value.
  expect(fetches.calls).toHaveLength(2);
});
