import { PaymentService } from '@mirvela/data/src/payment/enums';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { defineDomain, errorResponse } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { startBankPayment } from '../bank.ts';
import { getPayableBasket } from '../shop/payment.ts';
import { getVisitOrder } from '../telehealth/order.ts';
import { createBill, type PayableOrder } from './bill.ts';
import { chargeWallets, getWalletBalances } from './wallets.ts';

type FindOrder = (simulation: Simulation, accountId: string, id: string) => PayableOrder | undefined;

const ORDER_FINDERS: Record<PaymentService, FindOrder> = {
  [PaymentService.Telehealth]: getVisitOrder,
  [PaymentService.ECommerce]: getPayableBasket,
};

const PAYMENT_METHODS: PaymentMethod[] = [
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

/**
 * Returns the origin to which the bank redirects. If the request contains a foreign origin, returns the gateway's own
 * origin: the bank must not redirect to foreign sites, and phones send the URL of the production web app.
 */
function getAppOrigin(origin: unknown, host = '') {
  const gatewayOrigin = `http://${host}`;
  return typeof origin === 'string' && `${origin}/`.startsWith(`${gatewayOrigin}/`) ? origin : gatewayOrigin;
}

/** Lists the payment methods and starts payments. */
export const payment = defineDomain({
  name: 'payment',
  createState: () => undefined,
  routes: {
    'GET payment/v1/payment-methods/': () => PAYMENT_METHODS,

    'POST payment/v1/ipg/:method/'({ params, body, rawBody, headers, accountId }, _state, simulation) {
      const paymentMethod = PAYMENT_METHODS.find(({ gatewayName }) => gatewayName === params.method);
      const orderId = String(body.orderId ?? body.checkoutId);
      const findOrder = ORDER_FINDERS[body.checkoutId ? PaymentService.ECommerce : PaymentService.Telehealth];
      if (!paymentMethod || !findOrder(simulation, accountId, orderId))
        return errorResponse(404, 'این سفارش پیدا نشد.');

      /** Returns the order with its current bill, or an error message for the user if it can't be paid. */
      const getOrderAndBill = () => {
        const order = findOrder(simulation, accountId, orderId);
        if (!order || order.isPaid) return 'هزینه‌ی این سفارش پرداخت شده است.';
        const balances = paymentMethod.walletIsActive ? getWalletBalances(simulation, accountId) : {};
        const bill = createBill(order, rawBody as Record<string, unknown>, balances);
        return bill ? { order, bill } : 'کد تخفیف معتبر نیست.';
      };
      const completePayment = ({ order, bill }: Exclude<ReturnType<typeof getOrderAndBill>, string>) => {
        chargeWallets(simulation, accountId, bill.walletAmounts, orderId);
        return order.markAsPaid(bill);
      };

      const initialResult = getOrderAndBill();
      if (typeof initialResult === 'string') return errorResponse(400, initialResult);
      const amount = initialResult.bill.payableAmount;
      if (!amount) return completePayment(initialResult);
      const appOrigin = getAppOrigin(body.origin, headers.host);
      const cancelUrl = appOrigin + initialResult.order.getReturnPath();
      const url = startBankPayment(simulation, {
        amount,
        cancelUrl,
        onPay() {
          // While the bank page was open, the order may have been paid in another tab, or its price may have changed.
          // The bank then charges nothing.
          const currentResult = getOrderAndBill();
          if (typeof currentResult === 'string' || currentResult.bill.payableAmount !== amount)
            return cancelUrl;
          return appOrigin + currentResult.order.getReturnPath(completePayment(currentResult));
        },
      });
      return { url: `http://${headers.host}${url}` };
    },
  },
});
