import { Logo } from '@mirvela/ui/src/artwork/Logo';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';

/** The colour of the light theme, also in dark mode: weak cameras can't read a code with low contrast. */
const QR_COLOR = TOKENS[Theme.Light].PRIMARY.REGULAR;

export const QR_SIZE = 188;

/** `ecl="H"` is the highest error correction level. With it, cameras can read the code although a logo covers it. */
export const InvitationQr = ({ link }: { link: string }) => (
  <View aria-hidden>
    <QRCode value={link} size={QR_SIZE} color={QR_COLOR} backgroundColor="white" quietZone={4} ecl="H" />
    <View style={[StyleSheet.absoluteFill, styles.centered]}>
      <View style={styles.logoBackground}>
        <Logo width={20} color={QR_COLOR} />
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center' },
  logoBackground: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: 24,
    backgroundColor: 'white',
  },
});
