import { PaymentService } from '@mirvela/data/src/payment/enums';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { defineDomain, refuse } from '../../domain.ts';
import type { World } from '../../world.ts';
import { sendToBank } from '../bank.ts';
import { basketOrder } from '../shop/payment.ts';
import { visitOrder } from '../telehealth/order.ts';
import { billOf, type Order } from './bill.ts';
import { balancesOf, draw } from './wallets.ts';

type OrderOf = (world: World, account: string, id: string) => Order | undefined;

/** Who can be paid here. */
const ORDERS: Record<PaymentService, OrderOf> = {
  [PaymentService.Telehealth]: visitOrder,
  [PaymentService.ECommerce]: basketOrder,
};

const METHODS: PaymentMethod[] = [
  {
    title: 'درگاه بانکی',
    description: 'پرداخت با همه‌ی کارت‌های عضو شتاب',
    icon: '/pictures/bank.svg',
    gatewayName: 'bank',
    url: 'payment/v1/ipg/bank/',
    type: 'bank',
    walletIsActive: true,
  },
  {
    title: 'پرداخت اقساطی',
    description: 'در چهار قسط، بدون کارمزد',
    icon: '/pictures/instalments.svg',
    gatewayName: 'instalments',
    url: 'payment/v1/ipg/instalments/',
    type: 'instalments',
    walletIsActive: false,
    warningNote: 'نخستین قسط همین امروز پرداخت می‌شود.',
  },
];

/** The bank leads back to no foreign site. Who pays on a phone comes back to this one. */
function homeOf(origin: unknown, host = '') {
  const own = `http://${host}`;
  return typeof origin === 'string' && `${origin}/`.startsWith(`${own}/`) ? origin : own;
}

/** Ways to pay, and paying. */
export const payment = defineDomain({
  name: 'payment',
  seed: () => undefined,
  routes: {
    'GET payment/v1/payment-methods/': () => METHODS,

    'POST payment/v1/ipg/:method/'({ params, body, raw, headers, account }, _state, world) {
      const method = METHODS.find(({ gatewayName }) => gatewayName === params.method);
      const id = String(body.orderId ?? body.checkoutId);
      const find = ORDERS[body.checkoutId ? PaymentService.ECommerce : PaymentService.Telehealth];
      if (!method || !find(world, account, id)) return refuse(404, 'این سفارش پیدا نشد.');

      /** What is due now, or why nothing is. */
      const due = () => {
        const order = find(world, account, id);
        if (!order || order.isPaid) return 'هزینه‌ی این سفارش پرداخت شده است.';
        const balances = method.walletIsActive ? balancesOf(world, account) : {};
        const bill = billOf(order, raw as Record<string, unknown>, balances);
        return bill ? { order, bill } : 'کد تخفیف معتبر نیست.';
      };
      const settle = ({ order, bill }: Exclude<ReturnType<typeof due>, string>) => {
        draw(world, account, bill.draws, id);
        return order.pay(bill);
      };

      const now = due();
      if (typeof now === 'string') return refuse(400, now);
      const amount = now.bill.payableAmount;
      if (!amount) return settle(now);
      const home = homeOf(body.origin, headers.host);
      const back = home + now.order.pathBack();
      const url = sendToBank(world, {
        amount,
        back,
        pay() {
          // Paid elsewhere meanwhile, or for another amount: the bank takes nothing.
          const then = due();
          if (typeof then === 'string' || then.bill.payableAmount !== amount) return back;
          return home + then.order.pathBack(settle(then));
        },
      });
      return { url: `http://${headers.host}${url}` };
    },
  },
});
