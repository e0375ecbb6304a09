import type { UserVoucher } from '@mirvela/data/src/payment/types';
import { defineDomain } from '../../domain.ts';

const VOUCHERS: UserVoucher[] = [
  {
    code: 'SHOP15',
    discountType: 'percentage',
    discountValue: 15,
    voucherTypeText: 'تخفیف خرید',
    voucherTypeIcon: '/pictures/voucher.svg',
    description: 'برای همه‌ی کالاهای فروشگاه',
  },
  {
    code: 'SHOP30',
    discountType: 'fixed',
    discountValue: 30_000,
    voucherTypeText: 'هدیه‌ی میرولا',
    description: 'تا پایان همین ماه',
  },
];

/** The user's vouchers for the shop. */
export const shopVouchers = defineDomain<UserVoucher[]>({
  name: 'shopVouchers',
  createState: (seed) => (seed === 'new' ? [] : VOUCHERS),
  routes: { 'GET shop/v1/discount/user-vouchers/': (_request, vouchers) => vouchers },
});
