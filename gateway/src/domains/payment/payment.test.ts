import { CheckoutCreateDocument, CheckoutLinesAddDocument } from '@mirvela/shop/src/documents';
import type { GatewayRequest, GatewayResponse, Handler } from '../../domain.ts';
import { SEED_ACCOUNT, World } from '../../world.ts';
import { bank } from '../bank.ts';
import { toGlobalId } from '../shop/graphql/ids.ts';
import { queryShop, shop } from '../shop/graphql/server.ts';
import { payment } from './payment.ts';
import { getWalletBalances } from './wallets.ts';

const HOST = 'localhost:8080';
const HOME = `http://${HOST}`;

function open() {
  const world = new World('cycle', undefined);
  const post = (raw: Record<string, unknown>) => {
    const { order_id: orderId, checkout_id: checkoutId, ...rest } = raw;
    const request = {
      params: { method: 'bank' },
      headers: { host: HOST },
      account: SEED_ACCOUNT,
      raw,
      body: { ...rest, orderId, checkoutId },
    } as unknown as GatewayRequest;
    return (payment.routes['POST payment/v1/ipg/:method/'] as Handler<unknown>)(request, undefined, world);
  };
  /** Pays at the bank's page and returns where that leads. */
  const payAt = (reply: unknown) => {
    const token = (reply as { url: string }).url.split('/').at(-1) ?? '';
    return world.state(bank).get(token)?.pay();
  };
  return { world, post, payAt, wallet: () => getWalletBalances(world, SEED_ACCOUNT).use_wallet };
}

test('a visit is paid once, however many pages of the bank are open', () => {
  const { post, payAt, wallet } = open();
  const wish = { order_id: 'R1', origin: 'https://elsewhere.example', use_wallet: true };
  const pages = [post(wish), post(wish)];
  expect(wallet()).toBe(50_000);
  // Nor does the bank lead to another site.
  expect(pages.map(payAt)).toEqual([`${HOME}/clinic-checkout/R1/1`, `${HOME}/clinic-checkout/R1/1`]);
  expect(wallet()).toBe(0);
  expect((post(wish) as GatewayResponse).status).toBe(400);
});

test('a basket becomes an order once', async () => {
  const { world, post, payAt } = open();
  const { checkoutCreate } = await queryShop(world, SEED_ACCOUNT, CheckoutCreateDocument, { channel: 'irr' });
  const checkoutId = checkoutCreate?.checkout?.id ?? '';
  const line = { variantId: toGlobalId('ProductVariant', 111), quantity: 1 };
  await queryShop(world, SEED_ACCOUNT, CheckoutLinesAddDocument, { checkoutId, line });
  const wish = { checkout_id: checkoutId, origin: HOME };
  const pages = [post(wish), post(wish)];
  const before = world.state(shop).orders.length;
  const [first, second] = pages.map(payAt);
  const { code } = world.state(shop).orders[0] ?? {};
  expect([first, second]).toEqual([`${HOME}/shop-checkout/${code}`, `${HOME}/shop-checkout`]);
  expect(world.state(shop).orders).toHaveLength(before + 1);
  expect((post(wish) as GatewayResponse).status).toBe(400);
});
