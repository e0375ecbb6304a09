import { randomUUID } from 'node:crypto';
import { defineDomain, GatewayResponse, rawResponse } from '../domain.ts';
import type { World } from '../world.ts';

/** A payment that waits at the bank. */
type Slip = {
  amount: number;
  /** Takes the money. Returns where to go then. */
  pay: () => string;
  /** Where to go without. */
  cancelUrl: string;
};

const pageOf = ({ amount, cancelUrl }: Slip) => `<!doctype html>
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

const slipOf = (slips: Map<string, Slip>, token = '') => slips.get(token);
const unknown = () => new GatewayResponse(404, 'Not found', { headers: { 'content-type': 'text/plain' } });

/** The bank, a site of its own: it knows neither the app's session nor what is bought. */
export const bank = defineDomain<Map<string, Slip>>({
  name: 'bank',
  shared: true,
  seed: () => new Map(),
  routes: {
    'GET /bank/:token': {
      isPublic: true,
      handle({ params }, slips) {
        const slip = slipOf(slips, params.token);
        return slip ? rawResponse(pageOf(slip), { 'content-type': 'text/html; charset=utf-8' }) : unknown();
      },
    },
    'POST /bank/:token': {
      isPublic: true,
      handle({ params }, slips) {
        const slip = slipOf(slips, params.token);
        return slip ? new GatewayResponse(303, '', { headers: { location: slip.pay() } }) : unknown();
      },
    },
  },
});

/** Returns the path of the bank's page for a payment. */
export function startBankPayment(world: World, slip: Slip) {
  const token = randomUUID();
  world.state(bank).set(token, slip);
  return `/bank/${token}`;
}
