import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  icon?: string | null;
  title?: string | null;
  description?: string | null;
  installment?: string | null;
};

/** An offer to pay in instalments with the payment service SnappPay. All texts come from the server. */
export function PDPSnappPayBox({ icon, title, description, installment }: Props) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: tokens.PRIMARY.LIGHT }]}>
      <View style={styles.heading}>
        {!!icon && <Image alt="" source={icon} width={36} height={36} backgroundColor="transparent" />}
        <Text style={styles.title}>{title}</Text>
      </View>
      <Text style={styles.description}>{description}</Text>
      <Text style={styles.installment}>{installment}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8, padding: 16 },
  heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  description: { marginRight: 28, fontSize: 12, lineHeight: 20 },
  installment: { marginRight: 28, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
});
