import { randomUUID } from 'node:crypto';
import { defineDomain, GatewayResponse, unconvertedResponse } from '../domain.ts';
import type { Simulation } from '../simulation.ts';

/** A payment that waits for the user on the bank's page. */
type BankPayment = {
  amount: number;
  /** Called when the user pays. Returns the URL that the browser opens next. */
  onPay: () => string;
  /** The browser opens this URL if the user cancels. */
  cancelUrl: string;
};

const renderBankPage = ({ amount, cancelUrl }: BankPayment) => `<!doctype html>
<html lang="fa" dir="rtl">
<head>
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>درگاه بانک</title>
  <style>
    body { display: grid; gap: 24px; max-width: 320px; margin: 80px auto; font: 16px/2 Vazir, Tahoma, sans-serif; text-align: center; }
    button, a { display: block; width: 100%; padding: 8px; border: 0; border-radius: 8px; font: inherit; }
    button { background: #1b5e20; color: #fff; }
  </style>
</head>
<body>
  <h1>درگاه بانک</h1>
  <p>${amount.toLocaleString('en-US')} تومان</p>
  <form method="post"><button>پرداخت</button></form>
  <a href="${cancelUrl}">انصراف</a>
</body>
</html>`;

const findPayment = (payments: Map<string, BankPayment>, token = '') => payments.get(token);
const paymentNotFound = () =>
  new GatewayResponse(404, 'Not found', { headers: { 'content-type': 'text/plain' } });

/** Simulates the bank's website. Its routes are public, because a bank doesn't know the app's sessions. */
export const bank = defineDomain<Map<string, BankPayment>>({
  name: 'bank',
  isSharedByAllAccounts: true,
  createState: () => new Map(),
  routes: {
    'GET /bank/:token': {
      isPublic: true,
      handle({ params }, payments) {
        const payment = findPayment(payments, params.token);
        return payment
          ? unconvertedResponse(renderBankPage(payment), { 'content-type': 'text/html; charset=utf-8' })
          : paymentNotFound();
      },
    },
    'POST /bank/:token': {
      isPublic: true,
      handle({ params }, payments) {
        const payment = findPayment(payments, params.token);
        return payment
          ? new GatewayResponse(303, '', { headers: { location: payment.onPay() } })
          : paymentNotFound();
      },
    },
  },
});

/** Registers a payment and returns the path of its page at the bank. */
export function startBankPayment(simulation: Simulation, payment: BankPayment) {
  const token = randomUUID();
  simulation.getState(bank).set(token, payment);
  return `/bank/${token}`;
}
