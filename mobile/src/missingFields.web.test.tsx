/*
 * Renders five components with a title or a date left out and checks the text they produce. Each
 * row of the table gives a test name, a component, its incomplete props and a text that must still
 * appear.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { Date, DateFormat } from '@mirvela/date';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { render } from '@testing-library/react';
import type { ComponentType } from 'react';
import { PostDetail } from './community/question/PostDetail';
import { DoctorVisitTypeCard } from './telehealth/booking/DoctorVisitTypeCard';
import { DoctorReviewCard } from './telehealth/doctor/DoctorReviewCard';
import { ReservationCard } from './telehealth/visits/ReservationCard';
import { TransactionItem } from './telehealth/wallets/TransactionItem';

/**
 * Has no title on purpose. The duration of 15 is what the first row looks for in the text.
 */
const visitType = { type: 'chat', price: 0, duration: 15, shouldShowDuration: true, waitingSla: 'فوری' };

test.each<[string, unknown, object, string]>([
  ['a visit type without a title', DoctorVisitTypeCard, { ...visitType, state: 'SELECTED' }, '15 دقیقه'],
  ['a visit without a payment date', ReservationCard, { item: { code: 'R1', degree: 'متخصص' } }, 'متخصص'],
  ['a transaction without a date', TransactionItem, { item: { id: 1, description: 'شارژ' } }, 'شارژ'],
  ['a review without a date', DoctorReviewCard, { comment: 'خوب بود' }, 'خوب بود'],
  ['a question without a date', PostDetail, { subject: 'سردرد' }, 'سردرد'],
])('%s shows neither "undefined" nor today\'s date', (_title, component, props, expectedText) => {
  // The cast lets the incomplete props through, which the component's own type could refuse.
  const Component = component as ComponentType<object>;
  const { container } = render(
    <StateManagementProvider>
      <QueryClientProvider>
        <ThemeProvider>
          <Component {...props} />
        </ThemeProvider>
      </QueryClientProvider>
    </StateManagementProvider>,
  );
  // This comes first because an empty render would pass both negative checks below.
  expect(container.textContent).toContain(expectedText);
  expect(container.textContent).not.toContain('undefined');
  // Date() without an argument means now, so a component that formats a missing date would print
  // today's day and month.
  expect(container.textContent).not.toContain(Date().toFormat(DateFormat.MonthWithDay));
});
