import type { CheckoutReservation } from '@mirvela/data/src/telehealth/checkout';
import { defineDomain, errorResponse } from '../../domain.ts';
import { createBill } from '../payment/bill.ts';
import { getWalletBalances } from '../payment/wallets.ts';
import { findBooking } from './booking.ts';
import { getVisitOrder, VOUCHERS } from './order.ts';

const PROMISES: CheckoutReservation['slaCheckout'] = [
  { icon: 'Timer', title: 'پاسخ به‌موقع', description: 'اگر پزشک به‌موقع شروع نکند، کل مبلغ برمی‌گردد.' },
  { icon: 'Lock', title: 'محرمانه', description: 'گفتگوی شما را تنها پزشک می‌بیند.' },
];

const unknown = () => errorResponse(404, 'این مشاوره پیدا نشد.');

/** A booked visit on its way to being paid. */
export const telehealthCheckout = defineDomain({
  name: 'telehealthCheckout',
  seed: () => undefined,
  routes: {
    'GET telehealth/v3/reservations/:code/detail/'({ params, account }, _state, world) {
      const booking = findBooking(world, account, params.code ?? '');
      if (!booking) return unknown();
      const { code, doctor, visitType, paidAt } = booking;
      const detail: CheckoutReservation = {
        code,
        doctorFirstName: doctor.firstName,
        doctorLastName: doctor.lastName,
        degree: doctor.degree,
        visitTypes: visitType,
        slaCheckout: PROMISES,
        ...(paidAt !== undefined && { paymentSuccessDate: new Date(paidAt).toISOString() }),
      };
      return detail;
    },

    'GET telehealth/v2/reservations/:code/invoice'({ params, query, account }, _state, world) {
      const order = getVisitOrder(world, account, params.code ?? '');
      if (!order) return unknown();
      if (order.isPaid) return errorResponse(400, 'هزینه‌ی این مشاوره پرداخت شده است.');
      const bill = createBill(order, query, getWalletBalances(world, account));
      if (!bill) return errorResponse(400, 'کد تخفیف معتبر نیست.');
      const { walletAmounts: _, ...invoice } = bill;
      return invoice;
    },

    'GET telehealth/v1/discount/user-vouchers/': () => VOUCHERS,
  },
});
