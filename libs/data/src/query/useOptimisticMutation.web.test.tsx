import { act, fireEvent, render, screen } from '@testing-library/react';
import { QueryClientProvider } from './QueryClientProvider';
import { useFetchApiQuery } from './useFetchApiQuery';
import { useOptimisticMutation } from './useOptimisticMutation';
import { useQueryClient } from './useQueryClient';

const KEY = ['light'];
const READ = 'read';

type Answer = { resolve: () => Promise<void>; reject: () => Promise<void> };

/** What has been asked, to be answered in any order. */
function server(answers: (isOn: boolean) => unknown = () => ({})) {
  const calls: (Answer & { asked?: boolean })[] = [];
  const call = (asked?: boolean) =>
    new Promise<never>((resolve, reject) => {
      calls.push({
        asked,
        resolve: () => act(async () => resolve(answers(asked ?? false) as never)),
        reject: () => act(async () => reject(new Error())),
      });
    });
  return { calls, call };
}

let reads: ReturnType<typeof server>;
let writes: ReturnType<typeof server>;
let held = false;

function Light() {
  const { data, refetch } = useFetchApiQuery<{ isOn: boolean }>({
    queryKey: KEY,
    queryFn: () => reads.call(),
  });
  const { setQueryData } = useQueryClient();
  const { mutate } = useOptimisticMutation<boolean>({
    mutationKey: KEY,
    mutationFn: (to) => writes.call(to),
    affectedQueries: { queryKey: KEY, exact: true },
    updateCache: (isOn) =>
      setQueryData<{ isOn: boolean }>(KEY, (light) => {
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
        {READ}
      </button>
    </>
  );
}

const press = (name: string) => act(async () => fireEvent.click(screen.getByText(name)));
const shows = (name: string) => expect(screen.getByText(name)).toBeDefined();

beforeEach(async () => {
  held = false;
  reads = server(() => ({ data: { isOn: held } }));
  writes = server();
  render(
    <QueryClientProvider>
      <Light />
    </QueryClientProvider>,
  );
  await reads.calls[0]?.resolve();
});

test('an answer that is older than a press does not take it back', async () => {
  await press(READ);
  await press('off');
  shows('on');
  await reads.calls[1]?.resolve();
  shows('on');
  // Asked before the server knew of the press, and answered after it.
  await press(READ);
  await writes.calls[0]?.resolve();
  await reads.calls[2]?.resolve();
  shows('on');
  expect(reads.calls).toHaveLength(3);
});

test('presses are sent in turn, and a failure among them asks the server what holds', async () => {
  await press('off');
  await press('on');
  shows('off');
  expect(writes.calls.map(({ asked }) => asked)).toEqual([true]);
  await writes.calls[0]?.reject();
  shows('off');
  expect(writes.calls.map(({ asked }) => asked)).toEqual([true, false]);
  held = true;
  await writes.calls[1]?.resolve();
  await reads.calls[1]?.resolve();
  shows('on');
});

test('a press that fails is taken back', async () => {
  await press('off');
  await writes.calls[0]?.reject();
  shows('off');
  expect(reads.calls).toHaveLength(2);
});
