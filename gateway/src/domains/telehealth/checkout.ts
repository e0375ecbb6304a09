import type { CheckoutReservation } from '@mirvela/data/src/telehealth/checkout';
import { defineDomain, errorResponse } from '../../domain.ts';
import { createBill } from '../payment/bill.ts';
import { getWalletBalances } from '../payment/wallets.ts';
import { findBooking } from './booking.ts';
import { getVisitOrder, VOUCHERS } from './order.ts';

const CLINIC_GUARANTEES: CheckoutReservation['slaCheckout'] = [
  { icon: 'Timer', title: 'پاسخ به‌موقع', description: 'اگر پزشک به‌موقع شروع نکند، کل مبلغ برمی‌گردد.' },
  { icon: 'Lock', title: 'محرمانه', description: 'گفتگوی شما را تنها پزشک می‌بیند.' },
];

const visitNotFound = () => errorResponse(404, 'این مشاوره پیدا نشد.');

/** The checkout of a booked visit: its details, its invoice and the user's vouchers. */
export const telehealthCheckout = defineDomain({
  name: 'telehealthCheckout',
  createState: () => undefined,
  routes: {
    'GET telehealth/v3/reservations/:code/detail/'({ params, accountId }, _state, simulation) {
      const booking = findBooking(simulation, accountId, params.code ?? '');
      if (!booking) return visitNotFound();
      const { reservationCode, doctor, visitType, paidAt } = booking;
      const detail: CheckoutReservation = {
        code: reservationCode,
        doctorFirstName: doctor.firstName,
        doctorLastName: doctor.lastName,
        degree: doctor.degree,
        visitTypes: visitType,
        slaCheckout: CLINIC_GUARANTEES,
        ...(paidAt !== undefined && { paymentSuccessDate: new Date(paidAt).toISOString() }),
      };
      return detail;
    },

    'GET telehealth/v2/reservations/:code/invoice'({ params, query, accountId }, _state, simulation) {
      const order = getVisitOrder(simulation, accountId, params.code ?? '');
      if (!order) return visitNotFound();
      if (order.isPaid) return errorResponse(400, 'هزینه‌ی این مشاوره پرداخت شده است.');
      const bill = createBill(order, query, getWalletBalances(simulation, accountId));
      if (!bill) return errorResponse(400, 'کد تخفیف معتبر نیست.');
      const { walletAmounts: _, ...invoice } = bill;
      return invoice;
    },

    'GET telehealth/v1/discount/user-vouchers/': () => VOUCHERS,
  },
});
