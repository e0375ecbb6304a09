import { PaymentService } from '@mirvela/data/src/payment/enums';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { defineDomain, errorResponse } from '../../domain.ts';
import type { World } from '../../world.ts';
import { startBankPayment } from '../bank.ts';
import { getBasketOrder } from '../shop/payment.ts';
import { getVisitOrder } from '../telehealth/order.ts';
import { createBill, type PayableOrder } from './bill.ts';
import { chargeWallets, getWalletBalances } from './wallets.ts';

type OrderOf = (world: World, account: string, id: string) => PayableOrder | undefined;

/** Who can be paid here. */
const ORDERS: Record<PaymentService, OrderOf> = {
  [PaymentService.Telehealth]: getVisitOrder,
  [PaymentService.ECommerce]: getBasketOrder,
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
      if (!method || !find(world, account, id)) return errorResponse(404, 'این سفارش پیدا نشد.');

      /** What is due now, or why nothing is. */
      const due = () => {
        const order = find(world, account, id);
        if (!order || order.isPaid) return 'هزینه‌ی این سفارش پرداخت شده است.';
        const balances = method.walletIsActive ? getWalletBalances(world, account) : {};
        const bill = createBill(order, raw as Record<string, unknown>, balances);
        return bill ? { order, bill } : 'کد تخفیف معتبر نیست.';
      };
      const settle = ({ order, bill }: Exclude<ReturnType<typeof due>, string>) => {
        chargeWallets(world, account, bill.walletAmounts, id);
        return order.pay(bill);
      };

      const now = due();
      if (typeof now === 'string') return errorResponse(400, now);
      const amount = now.bill.payableAmount;
      if (!amount) return settle(now);
      const home = homeOf(body.origin, headers.host);
      const cancelUrl = home + now.order.getReturnPath();
      const url = startBankPayment(world, {
        amount,
        cancelUrl,
        pay() {
          // Paid elsewhere meanwhile, or for another amount: the bank takes nothing.
          const then = due();
          if (typeof then === 'string' || then.bill.payableAmount !== amount) return cancelUrl;
          return home + then.order.getReturnPath(settle(then));
        },
      });
      return { url: `http://${headers.host}${url}` };
    },
  },
});
