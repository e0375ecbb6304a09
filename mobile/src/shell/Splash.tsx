import { APP } from '@mirvela/core';
import { Logo } from '@mirvela/ui/src/artwork/Logo';
import { Typo } from '@mirvela/ui/src/artwork/Typo';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { StartupDestination } from './startupStack';
import { useStartup } from './useStartup';

type Props = { onEnd: (result: StartupDestination, message?: string) => void };

/** Shows the logo while the startup data loads. Calls `onEnd` with the screen to open. */
export function Splash({ onEnd }: Props) {
  useStartup(onEnd);
  return <SplashContent />;
}

/** In browsers, `index.html` shows the same logo until the scripts have loaded. Change both together. */
export function SplashContent() {
  const { tokens } = useTheme();
  const white = tokens.BACKGROUND.WHITE;
  return (
    <View style={[styles.page, { backgroundColor: tokens.PRIMARY.REGULAR }]}>
      <View style={styles.brand}>
        <Typo size={133} color={white} />
        <Logo width={67} color={white} />
      </View>
      <View style={styles.footer}>
        <Spinner size={50} />
        <Text style={[styles.version, { color: white }]}>{APP.version}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  footer: { position: 'absolute', bottom: 48, alignItems: 'center', gap: 32 },
  version: { fontSize: 12, textAlign: 'center' },
});
