import type { UserVoucher } from '@mirvela/data/src/payment/types';
import type { Simulation } from '../../simulation.ts';
import type { PayableOrder } from '../payment/bill.ts';
import { findBooking, payBooking } from './booking.ts';

/** The clinic's vouchers. Every patient has all of them. */
export const VOUCHERS: UserVoucher[] = [
  {
    code: 'OFF20',
    discountType: 'percentage',
    discountValue: 20,
    voucherTypeText: 'تخفیف مشاوره',
    voucherTypeIcon: '/pictures/voucher.svg',
    description: 'برای همه‌ی مشاوره‌های آنلاین',
  },
  {
    code: 'GIFT30',
    discountType: 'fixed',
    discountValue: 30_000,
    voucherTypeText: 'هدیه‌ی میرولا',
    voucherTypeIcon: '/pictures/gift-voucher-64x64.png',
    description: 'تا پایان همین ماه',
  },
];

/** Returns a booked visit as an order that can be paid. */
export function getVisitOrder(
  simulation: Simulation,
  accountId: string,
  code: string,
): PayableOrder | undefined {
  const booking = findBooking(simulation, accountId, code);
  if (!booking) return undefined;
  const { title, price } = booking.visitType;
  return {
    invoice: {
      items: [
        { key: `مشاوره‌ی ${title}`, value: price },
        { key: 'مالیات', value: 'ندارد' },
      ],
      payableAmount: price,
      discountAmount: 0,
      originalAmount: price,
    },
    vouchers: VOUCHERS,
    isPaid: booking.paidAt !== undefined,
    markAsPaid() {
      payBooking(simulation, accountId, booking);
      return {};
    },
    getReturnPath: () => `/clinic-checkout/${code}/1`,
  };
}
