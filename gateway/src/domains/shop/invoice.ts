/*
 * Calculates what a basket costs and serves it as the invoice of a checkout step. The route finds
 * the user's basket, adds the chosen shipping method except on the basket page, and passes the
 * invoice with the account's vouchers and wallet balances to `createBill`. It keeps no state of
 * its own, so each request reflects the current basket.
 */
import type { CheckoutSummary, InvoiceItem } from '@mirvela/data/src/payment/types';
import type { CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { defineDomain, errorResponse } from '../../domain.ts';
import { createBill } from '../payment/bill.ts';
import { getWalletBalances } from '../payment/wallets.ts';
import { getDeliveryDetails } from './delivery.ts';
import { type BasketLine, findBasket } from './graphql/basket.ts';
import { shop } from './graphql/server.ts';
import { shopVouchers } from './vouchers.ts';

/**
 * A variant without a name is dropped before joining, so no separator is left dangling.
 */
const getLineLabel = ({ product, variant, quantity }: BasketLine) =>
  `${[product.name, variant.name].filter(Boolean).join('، ')} (${quantity} عدد)`;

/** Creates the invoice of a basket. It contains no shipping costs until the user has chosen a shipping method. */
export function createInvoice(lines: BasketLine[], shippingMethod?: CheckoutShippingMethod): CheckoutSummary {
  const getTotal = (priceField: 'price' | 'fullPrice') =>
    lines.reduce((total, { variant, quantity }) => total + variant[priceField] * quantity, 0);
  const fullPriceTotal = getTotal('fullPrice');
  // The difference over all lines: 300,000 at full price and 255,000 at the current price give
  // 45,000.
  const discount = fullPriceTotal - getTotal('price');
  const shippingCost = shippingMethod?.price ?? 0;
  const items: InvoiceItem[] = [
    {
      key: 'قیمت کالاها',
      value: fullPriceTotal,
      children: lines.map((line) => ({
        key: getLineLabel(line),
        value: line.variant.fullPrice * line.quantity,
      })),
    },
  ];
  // The value is positive although it is subtracted below. Without a discount there is no row,
  // whereas free shipping still gets one with 0.
  if (discount) items.push({ key: 'تخفیف کالاها', value: discount });
  if (shippingMethod) items.push({ key: `ارسال با ${shippingMethod.metadata.title}`, value: shippingCost });
  // Product discounts are already taken off here, so `discountAmount` stays 0.
  const amount = fullPriceTotal - discount + shippingCost;
  return { items, payableAmount: amount, discountAmount: 0, originalAmount: amount };
}

/** Returns the invoice of a basket for each step of the checkout. */
export const shopInvoice = defineDomain({
  name: 'shopInvoice',
  createState: () => undefined,
  routes: {
    'GET shop/v1/shipment/checkouts/:id/invoice/'({ params, query, accountId }, _state, simulation) {
      const basket = findBasket(simulation.getState(shop), accountId, params.id ?? '');
      if (!basket) return errorResponse(404, 'سبد خرید پیدا نشد.');
      const isBasketStep = query.page === CheckoutSummaryType.Cart;
      const shippingMethod = isBasketStep
        ? undefined
        : getDeliveryDetails(simulation, accountId, basket.id)?.shippingMethod;
      const order = {
        invoice: createInvoice(basket.lines, shippingMethod),
        vouchers: simulation.getState(shopVouchers, accountId),
      };
      const bill = createBill(order, query, getWalletBalances(simulation, accountId));
      // No bill means that the voucher code was refused.
      if (!bill) return errorResponse(400, 'کد تخفیف معتبر نیست.');
      // Keeps the wallet amounts out of the response.
      const { walletAmounts: _, ...invoice } = bill;
      return invoice;
    },
  },
});
