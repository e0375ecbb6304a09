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

type Props = {
  wallet: PaymentWallet;
  /** Names the switch. */
  label: string;
  /** Stands before the balance. */
  balanceLabel: string;
  isSelected: boolean;
  /** Closes the wallet when it takes no wallets, or as long as none is chosen. */
  method?: PaymentMethod;
  onToggle: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A wallet that can pay its part. */
export function WalletCard({ wallet, label, balanceLabel, isSelected, method, onToggle, style }: Props) {
  const { t } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const { t: ui } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const balance = wallet.balance ?? 0;
  const reason = !balance ? t('EMPTY_WALLET') : !method?.walletIsActive && t('NO_WALLETS');
  // What is on can always be taken back, also when the balance has gone meanwhile.
  const isClosed = Boolean(reason) && !isSelected;
  const ink = isClosed && { color: tokens.TEXT.LIGHTEST };
  const spoken = [label, balanceLabel + ui('PRICE', { amount: formatNumber(balance) }), isClosed && reason];

  return (
    <Press
      role="switch"
      aria-checked={isSelected}
      aria-label={spoken.filter(Boolean).join('، ')}
      disabled={isClosed}
      style={[styles.card, isSelected && styles.selected, style]}
      onPress={onToggle}
    >
      <Image
        source={wallet.icon}
        uriProps={{ color: isClosed ? tokens.TEXT.LIGHTEST : tokens.PRIMARY.REGULAR }}
        style={styles.icon}
      />
      <View style={styles.texts}>
        <Text style={[styles.label, ink]}>{label}</Text>
        <View style={styles.balance}>
          <Text style={ink}>{balanceLabel}</Text>
          <Price
            value={balance}
            currencySize={14}
            currencyColor={ink ? ink.color : undefined}
            customTextStyle={{ value: [styles.amount, ink] }}
          />
        </View>
      </View>
      <Toggle hasTintedBackground isOn={isSelected} />
    </Press>
  );
}

const stylesOf = themed(({ BACKGROUND, PRIMARY }) =>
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
    texts: { flex: 1, gap: 4 },
    label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    balance: { flexDirection: 'row-reverse', alignItems: 'center' },
    amount: { fontFamily: FONTS.PERSIAN.REGULAR, fontSize: 14, lineHeight: 20 },
  }),
);
