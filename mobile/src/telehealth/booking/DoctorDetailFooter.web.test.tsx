import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import type { DoctorVisitTypeOption } from '@mirvela/data/src/telehealth/types';
import { OverlayHost } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { DoctorDetailFooter } from './DoctorDetailFooter';

test('if the profile could not be loaded, a press loads it and books, without asking for a phone number', async () => {
  const loadProfile = jest
    .fn(async () => ({ data: { accountId: 1, phone: '09120000000' } }))
    .mockRejectedValueOnce(new Error())
    .mockRejectedValueOnce(new Error());
  const post = jest.fn(async () => ({ data: { code: 'R1' } }));
  // The list of earlier bookings is the only other request.
  const get = (path: string) => (path.includes('profile') ? loadProfile() : Promise.resolve({ data: {} }));
  Object.assign(FetchApi, { instance: { get, post } });
  const doNothing = () => undefined;
  render(
    <StateManagementProvider>
      <QueryClientProvider>
        <ThemeProvider>
          <OverlayHost>
            <NavigationRouteContext value={{ key: 'a', name: 'DoctorDetail', params: { id: '7' } }}>
              <DoctorDetailFooter
                isOnline
                isLoading={false}
                selectedVisitType={{ id: 1, price: 100 } as DoctorVisitTypeOption}
                onChoosePress={doNothing}
                onNotify={doNothing}
                onCancelNotify={doNothing}
              />
            </NavigationRouteContext>
          </OverlayHost>
        </ThemeProvider>
      </QueryClientProvider>
    </StateManagementProvider>,
  );
  const press = () => act(async () => void fireEvent.click(screen.getByRole('button')));
  // The button ignores the first press, because the profile is still loading.
  await press();
  await press();
  expect(loadProfile).toHaveBeenCalledTimes(2);
  expect(post).not.toHaveBeenCalled();
  await press();
  expect(loadProfile).toHaveBeenCalledTimes(3);
  expect(post).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('textbox')).toBeNull();
});
