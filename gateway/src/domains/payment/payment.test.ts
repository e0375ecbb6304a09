import { CheckoutCreateDocument, CheckoutLinesAddDocument } from '@mirvela/shop/src/documents';
import type { GatewayRequest, GatewayResponse, Handler } from '../../domain.ts';
import { Simulation, TEST_ACCOUNT_ID } from '../../simulation.ts';
import { bank } from '../bank.ts';
import { toGlobalId } from '../shop/graphql/ids.ts';
import { queryShop, shop } from '../shop/graphql/server.ts';
import { payment } from './payment.ts';
import { getWalletBalances } from './wallets.ts';

const HOST = 'localhost:8080';
const ORIGIN = `http://${HOST}`;

function setUp() {
  const simulation = new Simulation('cycle', undefined);
  const sendPayment = (rawBody: Record<string, unknown>) => {
    const { order_id: orderId, checkout_id: checkoutId, ...otherFields } = rawBody;
    const request = {
      params: { method: 'bank' },
      headers: { host: HOST },
      accountId: TEST_ACCOUNT_ID,
      rawBody,
      body: { ...otherFields, orderId, checkoutId },
    } as unknown as GatewayRequest;
    return (payment.routes['POST payment/v1/ipg/:method/'] as Handler<unknown>)(
      request,
      undefined,
      simulation,
    );
  };
  /** Pays on the bank page and returns the URL to which the bank redirects. */
  const payAtBank = (response: unknown) => {
    const token = (response as { url: string }).url.split('/').at(-1) ?? '';
    return simulation.getState(bank).get(token)?.onPay();
  };
  return {
    simulation,
    sendPayment,
    payAtBank,
    getWalletBalance: () => getWalletBalances(simulation, TEST_ACCOUNT_ID).use_wallet,
  };
}

test('paying for a visit on two open bank pages charges the wallet only once', () => {
  const { sendPayment, payAtBank, getWalletBalance } = setUp();
  const visitPayment = { order_id: 'R1', origin: 'https://elsewhere.example', use_wallet: true };
  const bankPages = [sendPayment(visitPayment), sendPayment(visitPayment)];
  expect(getWalletBalance()).toBe(50_000);
  // The request names a foreign origin. The bank must redirect to the gateway instead.
  expect(bankPages.map(payAtBank)).toEqual([
    `${ORIGIN}/clinic-checkout/R1/1`,
    `${ORIGIN}/clinic-checkout/R1/1`,
  ]);
  expect(getWalletBalance()).toBe(0);
  expect((sendPayment(visitPayment) as GatewayResponse).status).toBe(400);
});

test('paying for a basket on two open bank pages creates only one order', async () => {
  const { simulation, sendPayment, payAtBank } = setUp();
  const { checkoutCreate } = await queryShop(simulation, TEST_ACCOUNT_ID, CheckoutCreateDocument, {
    channel: 'irr',
  });
  const checkoutId = checkoutCreate?.checkout?.id ?? '';
  const line = { variantId: toGlobalId('ProductVariant', 111), quantity: 1 };
  await queryShop(simulation, TEST_ACCOUNT_ID, CheckoutLinesAddDocument, { checkoutId, line });
  const basketPayment = { checkout_id: checkoutId, origin: ORIGIN };
  const bankPages = [sendPayment(basketPayment), sendPayment(basketPayment)];
  const previousOrderCount = simulation.getState(shop).orders.length;
  const [firstReturnUrl, secondReturnUrl] = bankPages.map(payAtBank);
  const { code } = simulation.getState(shop).orders[0] ?? {};
  expect([firstReturnUrl, secondReturnUrl]).toEqual([
    `${ORIGIN}/shop-checkout/${code}`,
    `${ORIGIN}/shop-checkout`,
  ]);
  expect(simulation.getState(shop).orders).toHaveLength(previousOrderCount + 1);
  expect((sendPayment(basketPayment) as GatewayResponse).status).toBe(400);
});
