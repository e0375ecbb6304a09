import type { FilterSortMetadata } from '@mirvela/data/src/telehealth/types';
import { OverlayHost } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen } from '@testing-library/react';
import { PLPSortFilterBar } from './PLPSortFilterBar';
import { SortFilterContextProvider } from './SortFilterContext';

const city = { type: 'ChoiceFilter', label: 'شهر', showInBar: true, choices: [{ value: 1, label: 'تهران' }] };
const hidden = { type: 'BooleanFilter', label: 'آنلاین', showInBar: false, showInModal: true };

test.each([
  ['ترتیب', 'جدیدترین'],
  ['فیلترها', 'آنلاین'],
  ['شهر', 'تهران'],
])('the button "%s" of the bar opens its sheet or modal without help from the page', (button, content) => {
  const options = { filters: { city, hidden }, sorts: [{ value: 'new', label: 'جدیدترین' }] } as unknown;
  render(
    <ThemeProvider>
      <OverlayHost>
        <SortFilterContextProvider value={options as FilterSortMetadata}>
          <PLPSortFilterBar />
        </SortFilterContextProvider>
      </OverlayHost>
    </ThemeProvider>,
  );
  expect(screen.queryByText(content)).toBeNull();
  fireEvent.click(screen.getByText(button));
  expect(screen.getByText(content)).toBeTruthy();
});
