import { act, fireEvent, render, screen } from '@testing-library/react';
import type { AxiosResponse } from 'axios';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { updateAuth } from '../store/slices';
import { store } from '../store/store';
import { useEditLatestSymptomsMutation, useHomeQuery } from './home';

const SAVE_LABEL = 'save';

function SaveButton() {
  const { data } = useHomeQuery();
  const { mutate } = useEditLatestSymptomsMutation();
  const save = () => mutate({ day: '2025-12-16', edit: (stored) => ({ ...stored, sleepCondition: [2] }) });
  return data ? (
    <button type="button" onClick={save}>
      {SAVE_LABEL}
    </button>
  ) : null;
}

test('saving symptoms keeps what was logged before, even if the server has stopped sending the calendar', async () => {
  jest.useFakeTimers();
  store.dispatch(updateAuth({ access: 'a' }));
  await FetchApi.initialize({ env: 'production' });
  const sentBodies: unknown[] = [];
  let calendar: object | null = { yearly: { '2025-12-16': { symptoms: { mood: [5] } } } };
  FetchApi.instance.defaults.adapter = async (config) => {
    if (config.method === 'post') sentBodies.push(JSON.parse(config.data));
    const data = JSON.stringify({ homepage: { pregnant: false }, calendar });
    return { data, status: 200, statusText: '', headers: {}, config } as AxiosResponse;
  };
  const waitMinutes = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));

  const { rerender } = render(<SaveButton />, { wrapper: QueryClientProvider });
  await waitMinutes(0);
  rerender(null);
  await waitMinutes(10);
  calendar = null;
  rerender(<SaveButton />);
  await waitMinutes(0);
  fireEvent.click(screen.getByText(SAVE_LABEL));
  await waitMinutes(0);
  expect(sentBodies).toEqual([{ '2025-12-16': { mood: [5], sleep_condition: [2] } }]);
});
