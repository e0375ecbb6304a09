import { Logo } from '@mirvela/ui/src/artwork/Logo';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';

/** Dark on white in both themes: weak cameras miss anything paler. */
const INK = TOKENS[Theme.Light].PRIMARY.REGULAR;

export const QR_SIZE = 188;

/** The link for a camera. The code corrects errors (`ecl`): the mark in its middle does no harm. */
export const InvitationQr = ({ link }: { link: string }) => (
  <View aria-hidden>
    <QRCode value={link} size={QR_SIZE} color={INK} backgroundColor="white" quietZone={4} ecl="H" />
    <View style={[StyleSheet.absoluteFill, styles.middle]}>
      <View style={styles.mark}>
        <Logo width={20} color={INK} />
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderRadius: 24,
    backgroundColor: 'white',
  },
});
