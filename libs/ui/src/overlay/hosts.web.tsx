import { createContext, type ReactNode, useContext, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import type { HostProps, TeleportProps } from './hostProps';

/** The element that holds the layers of a screen, or of the layer that one is in. Null until it is there. */
const ScreenHost = createContext<HTMLElement | null | undefined>(undefined);

/** Where sheets, modals and toasts are drawn: around the whole app. In a browser the page itself holds them. */
export const BottomSheetProvider = ({ children }: HostProps) => children;

/** Lies around a screen and holds what belongs to it alone: a screen that is opened later covers both. */
export function OverlayHost({ children }: HostProps) {
  const [host, setHost] = useState<HTMLElement | null>(null);
  return (
    <ScreenHost value={host}>
      <View ref={setHost as unknown as (view: View | null) => void} style={styles.screen}>
        <View style={styles.screen}>{children}</View>
      </View>
    </ScreenHost>
  );
}

/** Draws its children above the app or its screen, as the last of what lies there. */
export function Teleport({ to, children }: TeleportProps): ReactNode {
  const screen = useContext(ScreenHost);
  const host = to === 'screen' ? screen : document.body;
  // Without a host around it, a screen's layer lies where it is written.
  if (host === undefined) return children;
  if (!host) return null;
  return createPortal(<ScreenHost value={host}>{children}</ScreenHost>, host);
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
