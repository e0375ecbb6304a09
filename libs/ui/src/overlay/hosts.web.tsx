import { createContext, type ReactNode, useContext, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import type { OverlayHostProps, OverlayPortalProps } from './hostProps';

/** The element of the surrounding screen, sheet or modal into which portals are rendered. Null until it has mounted. */
const ClosestPortalHostContext = createContext<HTMLElement | null | undefined>(undefined);

/** Only phones need this wrapper. Browsers render sheets and toasts for the whole app into `document.body`. */
export const BottomSheetProvider = ({ children }: OverlayHostProps) => children;

/** Wraps a screen and renders that screen's own modals, so that a screen opened later covers them, too. */
export function OverlayHost({ children }: OverlayHostProps) {
  const [host, setHost] = useState<HTMLElement | null>(null);
  return (
    <ClosestPortalHostContext value={host}>
      <View ref={setHost as unknown as (view: View | null) => void} style={styles.fill}>
        <View style={styles.fill}>{children}</View>
      </View>
    </ClosestPortalHostContext>
  );
}

/** Renders its children in a portal, above everything that the same host already shows. */
export function OverlayPortal({ to, children }: OverlayPortalProps): ReactNode {
  const closestHost = useContext(ClosestPortalHostContext);
  const host = to === 'screen' ? closestHost : document.body;
  // Without an `OverlayHost` around it, the content is rendered in place.
  if (host === undefined) return children;
  if (!host) return null;
  return createPortal(<ClosestPortalHostContext value={host}>{children}</ClosestPortalHostContext>, host);
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
