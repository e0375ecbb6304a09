import { createContext, useContext, useId, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { Portal, PortalHost, PortalProvider } from 'react-native-teleport';
import type { HostProps, TeleportProps } from './hostProps';
import { HostName, isCovered, onCoverChange } from './phoneHosts';

const APP = 'layers';
// The library's own host, which lies above ours.
const TOP = 'root';

/** The host of the screen, or of the layer that one is in. */
const ScreenHost = createContext<string | undefined>(undefined);

/** Where sheets, modals and toasts are drawn: around the whole app. */
export const BottomSheetProvider = ({ children }: HostProps) => (
  <PortalProvider>
    <Host name={APP}>{children}</Host>
  </PortalProvider>
);

/** Lies around a screen and holds what belongs to it alone: a screen that is opened later covers both. */
export function OverlayHost({ children }: HostProps) {
  const name = useId();
  return (
    <ScreenHost value={name}>
      <Host name={name}>{children}</Host>
    </ScreenHost>
  );
}

/** What lies beneath a layer is hidden from screen readers. */
function Host({ name, children }: HostProps & { name: string }) {
  const hidden = useSyncExternalStore(onCoverChange, () => isCovered(name));
  return (
    <View style={styles.screen}>
      <View aria-hidden={hidden} style={styles.screen}>
        {children}
      </View>
      <PortalHost name={name} style={StyleSheet.absoluteFill} />
    </View>
  );
}

/** Draws its children above the app or its screen, as the last of what lies there. */
export function Teleport({ to, children }: TeleportProps) {
  const screen = useContext(ScreenHost);
  const name = to === 'screen' ? screen : to === 'app' ? APP : TOP;
  if (!name) return children;
  return (
    <Portal hostName={name}>
      <ScreenHost value={name}>
        <HostName value={name}>{children}</HostName>
      </ScreenHost>
    </Portal>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
