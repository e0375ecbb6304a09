/*
 * Renders the sheet inside the providers it needs, opens it through its ref as a parent would, and
 * counts the radios.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { ShipmentTimeBottomSheet, type ShipmentTimeSheetHandle } from './ShipmentTimeBottomSheet';

test('a time slot without a start or an end is left out', () => {
  // The slots below are cast, because the type demands both fields and the test needs entries that
  // lack one.
  const [start, end] = ['2025-12-23T09:00:00+03:30', '2025-12-23T12:00:00+03:30'];
  const sheet = createRef<ShipmentTimeSheetHandle>();
  render(
    <QueryClientProvider>
      <ThemeProvider>
        <BottomSheetProvider>
          <ShipmentTimeBottomSheet
            ref={sheet}
            title=""
            timeSlots={[{ start }, { start, end }, { end }] as { start: string; end: string }[]}
            checkoutId="basket"
            shippingData={{}}
            selectedShippingMethodId={1}
          />
        </BottomSheetProvider>
      </ThemeProvider>
    </QueryClientProvider>,
  );
  // `act` applies the updates from opening before the radios are looked up.
  act(() => sheet.current?.open());
  // Of the three entries, just the middle one has both a start and an end.
  expect(screen.getAllByRole('radio')).toHaveLength(1);
});
