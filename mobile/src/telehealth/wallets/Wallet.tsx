import type { PaymentWallet } from '@mirvela/data/src/payment/types';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';

export function Wallet({ data: { icon, title, balance } }: { data: PaymentWallet }) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: tokens.BACKGROUND.SUBTLE }]}>
      <Image source={icon} uriProps={{ color: tokens.PRIMARY.REGULAR }} style={styles.icon} />
      <Text style={styles.title}>{title}</Text>
      <Price value={balance ?? 0} alignment="left" />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, padding: 16, borderRadius: 12 },
  icon: { width: 24, height: 24 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM },
});
