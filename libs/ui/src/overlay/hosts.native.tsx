import { createContext, useContext, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Portal, PortalHost, PortalProvider } from 'react-native-teleport';
import type { OverlayHostProps, OverlayPortalProps } from './hostProps';
import { LayerContext, useIsCovered, useLayers } from './layers';

const APP_HOST = 'app';
// The name of the host that `PortalProvider` itself renders, above all others.
const TOPMOST_HOST = 'root';

/** The name of the portal host of the surrounding screen. Undefined without an `OverlayHost`. */
const ScreenHostContext = createContext<string | undefined>(undefined);

/** Whether a modal can cover only its own screen. Otherwise it must cover the whole app. */
export const useHasScreenHost = () => useContext(ScreenHostContext) !== undefined;

/** Wraps the whole app and renders sheets, modals and toasts above it. */
export function BottomSheetProvider({ children }: OverlayHostProps) {
  const isCovered = useLayers((layers) => layers.some(({ coversOnlyItsScreen }) => !coversOnlyItsScreen));
  return (
    <PortalProvider>
      <ContentWithPortals name={APP_HOST} isCovered={isCovered}>
        {children}
      </ContentWithPortals>
    </PortalProvider>
  );
}

/** Wraps a screen and renders that screen's own modals, so that a screen opened later covers them, too. */
export function OverlayHost({ children }: OverlayHostProps) {
  const name = useId();
  const isCovered = useIsCovered(useContext(LayerContext));
  return (
    <ScreenHostContext value={name}>
      <ContentWithPortals name={name} isCovered={isCovered}>
        {children}
      </ContentWithPortals>
    </ScreenHostContext>
  );
}

/** Renders portals above its children. While a sheet or modal covers the children, screen readers skip them. */
const ContentWithPortals = ({
  name,
  isCovered,
  children,
}: OverlayHostProps & { name: string; isCovered: boolean }) => (
  <View style={styles.fill}>
    <View aria-hidden={isCovered} style={styles.fill}>
      {children}
    </View>
    <PortalHost name={name} style={StyleSheet.absoluteFill} />
  </View>
);

/** Renders its children in a portal, above everything that the same host already shows. */
export function OverlayPortal({ to, children }: OverlayPortalProps) {
  const closestScreenHost = useContext(ScreenHostContext);
  const screenHost = to === 'screen' ? closestScreenHost : undefined;
  return (
    <Portal hostName={screenHost ?? (to === 'aboveAllLayers' ? TOPMOST_HOST : APP_HOST)}>
      <ScreenHostContext value={screenHost}>{children}</ScreenHostContext>
    </Portal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
