import { formatNumber } from '@mirvela/core';
import type { PaymentMethod, PaymentWallet } from '@mirvela/data/src/payment/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Toggle } from '@mirvela/ui/src/choice/Toggle';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export type WalletCardProps = {
  walletData: PaymentWallet;
  label: string;
  balanceLabel: string;
  selected: boolean;
  /** The wallet is disabled if no payment method is chosen, or if the method can't be combined with wallets. */
  paymentMethod?: PaymentMethod;
  /** Called when the user selects or deselects the wallet. */
  onSelect: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A switch that adds a wallet to a payment. What it doesn't cover is paid with the chosen payment method. */
export function WalletCard({
  walletData: wallet,
  label,
  balanceLabel,
  selected: isSelected,
  paymentMethod: chosenMethod,
  onSelect,
  style,
}: WalletCardProps) {
  const { t } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const { t: translateUi } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const balance = wallet.balance ?? 0;
  const disabledReason = !balance ? t('EMPTY_WALLET') : !chosenMethod?.walletIsActive && t('NO_WALLETS');
  // A selected wallet is never disabled: the user must be able to deselect it, even if its balance is empty now.
  const isDisabled = Boolean(disabledReason) && !isSelected;
  const disabledTextStyle = isDisabled && { color: tokens.TEXT.LIGHTEST };
  const accessibilityTexts = [
    label,
    balanceLabel + translateUi('PRICE', { amount: formatNumber(balance) }),
    isDisabled && disabledReason,
  ];

  return (
    <Press
      role="switch"
      aria-checked={isSelected}
      aria-label={accessibilityTexts.filter(Boolean).join('، ')}
      disabled={isDisabled}
      style={[styles.card, isSelected && styles.selected, style]}
      onPress={onSelect}
    >
      <Image
        source={wallet.icon}
        uriProps={{ color: isDisabled ? tokens.TEXT.LIGHTEST : tokens.PRIMARY.REGULAR }}
        style={styles.icon}
      />
      <View style={styles.textColumn}>
        <Text style={[styles.label, disabledTextStyle]}>{label}</Text>
        <View style={styles.balance}>
          <Text style={disabledTextStyle}>{balanceLabel}</Text>
          <Price
            value={balance}
            currencySize={14}
            currencyColor={disabledTextStyle ? disabledTextStyle.color : undefined}
            customTextStyle={{ value: [styles.amount, disabledTextStyle] }}
          />
        </View>
      </View>
      <Toggle isOnColoredBackground isOn={isSelected} />
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, PRIMARY }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 8,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    selected: { backgroundColor: PRIMARY.LIGHT },
    icon: { width: 20, height: 20 },
    textColumn: { flex: 1, gap: 4 },
    label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    balance: { flexDirection: 'row-reverse', alignItems: 'center' },
    amount: { fontFamily: FONTS.PERSIAN.REGULAR, fontSize: 14, lineHeight: 20 },
  }),
);
