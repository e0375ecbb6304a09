import { act, render, screen } from '@testing-library/react';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { useCreateReservationOnMount } from './booking';

function Opened({ opening, onSuccess }: { opening: string; onSuccess: () => void }) {
  const { isLoading, isError } = useCreateReservationOnMount(opening, { doctorVisitType: 41 }, onSuccess);
  return <p>{isError ? 'refused' : isLoading ? 'waits' : 'booked'}</p>;
}

test.each([
  // Whoever comes back after the answer is led on once more.
  ['booked', 2, () => ({ data: { code: 'R1' } })],
  ['refused', 0, () => Promise.reject(new Error())],
])('a page that is mounted again has %s once', async (state, successes, answer) => {
  const post = jest.fn(async (_path: string, _body: object) => answer());
  Object.assign(FetchApi, { instance: { post } });
  const onSuccess = jest.fn();
  const page = (key: string, opening = 'a') => (
    <QueryClientProvider>
      <Opened key={key} opening={opening} onSuccess={onSuccess} />
    </QueryClientProvider>
  );
  const { rerender } = render(page('first'));
  // Before the answer and after it.
  rerender(page('second'));
  await act(async () => {});
  rerender(page('third'));
  await act(async () => {});
  expect(screen.getByText(state)).toBeDefined();
  expect(post.mock.calls.map(([, body]) => body)).toEqual([{ doctorVisitType: 41 }]);
  expect(onSuccess).toHaveBeenCalledTimes(successes);

  await act(async () => rerender(page('fourth', 'b')));
  expect(post).toHaveBeenCalledTimes(2);
});
