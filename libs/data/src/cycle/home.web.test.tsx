import { act, fireEvent, render, screen } from '@testing-library/react';
import type { AxiosResponse } from 'axios';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { updateAuth } from '../store/slices';
import { store } from '../store/store';
import { useHomeQuery, useUpdateSymptoms } from './home';

const SAVE = 'save';

function Day() {
  const { data } = useHomeQuery();
  const { mutate } = useUpdateSymptoms();
  const save = () => mutate({ day: '2025-12-16', edit: (stored) => ({ ...stored, sleepCondition: [2] }) });
  return data ? (
    <button type="button" onClick={save}>
      {SAVE}
    </button>
  ) : null;
}

test('a day that was known keeps its record, however long no screen has shown it', async () => {
  jest.useFakeTimers();
  store.dispatch(updateAuth({ access: 'a' }));
  await FetchApi.initialize({ env: 'production' });
  const sent: unknown[] = [];
  let calendar: object | null = { yearly: { '2025-12-16': { symptoms: { mood: [5] } } } };
  FetchApi.instance.defaults.adapter = async (config) => {
    if (config.method === 'post') sent.push(JSON.parse(config.data));
    const data = JSON.stringify({ homepage: { pregnant: false }, calendar });
    return { data, status: 200, statusText: '', headers: {}, config } as AxiosResponse;
  };
  const wait = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));

  const { rerender } = render(<Day />, { wrapper: QueryClientProvider });
  await wait(0);
  rerender(null);
  await wait(10);
  calendar = null;
  rerender(<Day />);
  await wait(0);
  fireEvent.click(screen.getByText(SAVE));
  await wait(0);
  expect(sent).toEqual([{ '2025-12-16': { mood: [5], sleep_condition: [2] } }]);
});
