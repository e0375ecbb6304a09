import { createContext, useContext, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Portal, PortalHost, PortalProvider } from 'react-native-teleport';
import type { HostProps, TeleportProps } from './hostProps';
import { LayerContext, useIsCovered, useLayers } from './layers';

const APP_HOST = 'layers';
// The name of the host that `PortalProvider` itself renders, above all others.
const TOP_HOST = 'root';

/** The name of the closest portal host: that of the surrounding screen, sheet or modal. */
const ScreenHostContext = createContext<string | undefined>(undefined);

/** Wraps the whole app and renders sheets, modals and toasts above it. */
export function BottomSheetProvider({ children }: HostProps) {
  const isCovered = useLayers((layers) => layers.some(({ belongsToScreen }) => !belongsToScreen));
  return (
    <PortalProvider>
      <PortalLayers name={APP_HOST} isCovered={isCovered}>
        {children}
      </PortalLayers>
    </PortalProvider>
  );
}

/** Wraps a screen and renders that screen's own modals, so that a screen opened later covers them, too. */
export function OverlayHost({ children }: HostProps) {
  const name = useId();
  const isCovered = useIsCovered(useContext(LayerContext));
  return (
    <ScreenHostContext value={name}>
      <PortalLayers name={name} isCovered={isCovered}>
        {children}
      </PortalLayers>
    </ScreenHostContext>
  );
}

/** Renders portals above its children. While a sheet or modal covers the children, screen readers skip them. */
const PortalLayers = ({ name, isCovered, children }: HostProps & { name: string; isCovered: boolean }) => (
  <View style={styles.fill}>
    <View aria-hidden={isCovered} style={styles.fill}>
      {children}
    </View>
    <PortalHost name={name} style={StyleSheet.absoluteFill} />
  </View>
);

/** Renders its children in a portal, above everything that the same host already shows. */
export function Teleport({ to, children }: TeleportProps) {
  const screenHostName = useContext(ScreenHostContext);
  const hostName = to === 'screen' ? screenHostName : to === 'app' ? APP_HOST : TOP_HOST;
  if (!hostName) return children;
  return (
    <Portal hostName={hostName}>
      <ScreenHostContext value={hostName}>{children}</ScreenHostContext>
    </Portal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
