import { createContext, useContext, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Portal, PortalHost, PortalProvider } from 'react-native-teleport';
import type { HostProps, TeleportProps } from './hostProps';
import { LayerContext, useIsCovered, useLayers } from './layers';

const APP = 'layers';
// The library's own host, which lies above ours.
const TOP = 'root';

/** The host of the screen, or of the layer that one is in. */
const ScreenHost = createContext<string | undefined>(undefined);

/** Where sheets, modals and toasts are drawn: around the whole app. */
export function BottomSheetProvider({ children }: HostProps) {
  const isCovered = useLayers((layers) => layers.some(({ belongsToScreen }) => !belongsToScreen));
  return (
    <PortalProvider>
      <Host name={APP} isCovered={isCovered}>
        {children}
      </Host>
    </PortalProvider>
  );
}

/** Lies around a screen and holds what belongs to it alone: a screen that is opened later covers both. */
export function OverlayHost({ children }: HostProps) {
  const name = useId();
  const isCovered = useIsCovered(useContext(LayerContext));
  return (
    <ScreenHost value={name}>
      <Host name={name} isCovered={isCovered}>
        {children}
      </Host>
    </ScreenHost>
  );
}

/** What lies beneath a layer is hidden from screen readers. */
const Host = ({ name, isCovered, children }: HostProps & { name: string; isCovered: boolean }) => (
  <View style={styles.screen}>
    <View aria-hidden={isCovered} style={styles.screen}>
      {children}
    </View>
    <PortalHost name={name} style={StyleSheet.absoluteFill} />
  </View>
);

/** Draws its children above the app or its screen, as the last of what lies there. */
export function Teleport({ to, children }: TeleportProps) {
  const screen = useContext(ScreenHost);
  const name = to === 'screen' ? screen : to === 'app' ? APP : TOP;
  if (!name) return children;
  return (
    <Portal hostName={name}>
      <ScreenHost value={name}>{children}</ScreenHost>
    </Portal>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
