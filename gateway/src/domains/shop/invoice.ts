import type { CheckoutSummary, InvoiceItem } from '@mirvela/data/src/payment/types';
import type { CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { defineDomain, refuse } from '../../domain.ts';
import { billOf } from '../payment/bill.ts';
import { balancesOf } from '../payment/wallets.ts';
import { wayOf } from './delivery.ts';
import { type BasketLine, ownBasket } from './graphql/basket.ts';
import { shop } from './graphql/server.ts';
import { shopVouchers } from './vouchers.ts';

const nameOf = ({ product, variant, quantity }: BasketLine) =>
  `${[product.name, variant.name].filter(Boolean).join('، ')} (${quantity} عدد)`;

/** What a basket costs. Before she has chosen how it comes, that isn't part of it. */
export function invoiceOf(lines: BasketLine[], method?: CheckoutShippingMethod): CheckoutSummary {
  const sum = (price: 'price' | 'fullPrice') =>
    lines.reduce((total, { variant, quantity }) => total + variant[price] * quantity, 0);
  const goods = sum('fullPrice');
  const discount = goods - sum('price');
  const shipping = method?.price ?? 0;
  const items: InvoiceItem[] = [
    {
      key: 'قیمت کالاها',
      value: goods,
      children: lines.map((line) => ({ key: nameOf(line), value: line.variant.fullPrice * line.quantity })),
    },
  ];
  if (discount) items.push({ key: 'تخفیف کالاها', value: discount });
  if (method) items.push({ key: `ارسال با ${method.metadata.title}`, value: shipping });
  const amount = goods - discount + shipping;
  return { items, payableAmount: amount, discountAmount: 0, originalAmount: amount };
}

/** The invoice of a basket on each step of its purchase. */
export const shopInvoice = defineDomain({
  name: 'shopInvoice',
  seed: () => undefined,
  routes: {
    'GET shop/v1/shipment/checkouts/:id/invoice/'({ params, query, account }, _state, world) {
      const basket = ownBasket(world.state(shop), account, params.id ?? '');
      if (!basket) return refuse(404, 'سبد خرید پیدا نشد.');
      const isBasketStep = query.page === CheckoutSummaryType.Cart;
      const method = isBasketStep ? undefined : wayOf(world, account, basket.id)?.method;
      const order = {
        invoice: invoiceOf(basket.lines, method),
        vouchers: world.state(shopVouchers, account),
      };
      const bill = billOf(order, query, balancesOf(world, account));
      if (!bill) return refuse(400, 'کد تخفیف معتبر نیست.');
      const { draws: _, ...invoice } = bill;
      return invoice;
    },
  },
});
