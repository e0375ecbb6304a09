import type { CheckoutReservation } from '@mirvela/data/src/telehealth/checkout';
import { defineDomain, refuse } from '../../domain.ts';
import { billOf } from '../payment/bill.ts';
import { balancesOf } from '../payment/wallets.ts';
import { bookingOf } from './booking.ts';
import { VOUCHERS, visitOrder } from './order.ts';

const PROMISES: CheckoutReservation['slaCheckout'] = [
  { icon: 'Timer', title: 'پاسخ به‌موقع', description: 'اگر پزشک به‌موقع شروع نکند، کل مبلغ برمی‌گردد.' },
  { icon: 'Lock', title: 'محرمانه', description: 'گفتگوی شما را تنها پزشک می‌بیند.' },
];

const unknown = () => refuse(404, 'این مشاوره پیدا نشد.');

/** A booked visit on its way to being paid. */
export const telehealthCheckout = defineDomain({
  name: 'telehealthCheckout',
  seed: () => undefined,
  routes: {
    'GET telehealth/v3/reservations/:code/detail/'({ params, account }, _state, world) {
      const booking = bookingOf(world, account, params.code ?? '');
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
      const order = visitOrder(world, account, params.code ?? '');
      if (!order) return unknown();
      if (order.isPaid) return refuse(400, 'هزینه‌ی این مشاوره پرداخت شده است.');
      const bill = billOf(order, query, balancesOf(world, account));
      if (!bill) return refuse(400, 'کد تخفیف معتبر نیست.');
      const { draws: _, ...invoice } = bill;
      return invoice;
    },

    'GET telehealth/v1/discount/user-vouchers/': () => VOUCHERS,
  },
});
