import { Namespace, useLanguage } from '@mirvela/i18n';
import { WalletCard, type WalletCardProps } from '@mirvela/payment/src/WalletCard';

type Props = Omit<WalletCardProps, 'label' | 'balanceLabel'>;

/** The wallet card with the shop's texts, for other programs. In the app, `PaymentForm` shows the wallets. */
export function ECommerceWalletCard(props: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET',
  });
  return (
    <WalletCard
      {...props}
      label={t('USE_WALLET', { name: props.walletData.title })}
      balanceLabel={t('BALANCE')}
    />
  );
}
