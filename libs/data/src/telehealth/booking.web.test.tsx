import { act, render, screen } from '@testing-library/react';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { useCreateReservationOnMount } from './booking';

function BookingPage({ pageKey, onSuccess }: { pageKey: string; onSuccess: () => void }) {
  const { isLoading, isError } = useCreateReservationOnMount(pageKey, { doctorVisitType: 41 }, onSuccess);
  return <p>{isError ? 'refused' : isLoading ? 'waits' : 'booked'}</p>;
}

test.each([
  // 2 calls of `onSuccess`: after the booking, and when the page mounts again later. The second call takes the
  // returning user to the next page.
  ['booked', 2, () => ({ data: { code: 'R1' } })],
  ['refused', 0, () => Promise.reject(new Error())],
])(
  'a page that mounts three times sends only one booking, which is %s',
  async (expectedText, successCount, respond) => {
    const post = jest.fn(async (_path: string, _body: object) => respond());
    Object.assign(FetchApi, { instance: { post } });
    const onSuccess = jest.fn();
    const createPage = (key: string, pageKey = 'a') => (
      <QueryClientProvider>
        <BookingPage key={key} pageKey={pageKey} onSuccess={onSuccess} />
      </QueryClientProvider>
    );
    const { rerender } = render(createPage('first'));
    // The page mounts a second time before the response, and a third time after it.
    rerender(createPage('second'));
    await act(async () => {});
    rerender(createPage('third'));
    await act(async () => {});
    expect(screen.getByText(expectedText)).toBeDefined();
    expect(post.mock.calls.map(([, body]) => body)).toEqual([{ doctorVisitType: 41 }]);
    expect(onSuccess).toHaveBeenCalledTimes(successCount);

    await act(async () => rerender(createPage('fourth', 'b')));
    expect(post).toHaveBeenCalledTimes(2);
  },
);
