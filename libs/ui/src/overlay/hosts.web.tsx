import { createContext, type ReactNode, useContext, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import type { OverlayHostProps, OverlayPortalProps } from './hostProps';

/**
 * The element into which the modals of the surrounding screen are rendered. Null until it has mounted, undefined
 * without an `OverlayHost`.
 */
const ScreenHostContext = createContext<HTMLElement | null | undefined>(undefined);

/** Whether a modal can cover only its own screen. Otherwise it must cover the whole app. */
export const useHasScreenHost = () => useContext(ScreenHostContext) !== undefined;

/** Only phones need this wrapper. Browsers render sheets and toasts for the whole app into `document.body`. */
export const BottomSheetProvider = ({ children }: OverlayHostProps) => children;

/** Wraps a screen and renders that screen's own modals, so that a screen opened later covers them, too. */
export function OverlayHost({ children }: OverlayHostProps) {
  const [host, setHost] = useState<HTMLElement | null>(null);
  return (
    <ScreenHostContext value={host}>
      <View ref={setHost as unknown as (view: View | null) => void} style={styles.fill}>
        <View style={styles.fill}>{children}</View>
      </View>
    </ScreenHostContext>
  );
}

/** Renders its children in a portal, above everything that the same host already shows. */
export function OverlayPortal({ to, children }: OverlayPortalProps): ReactNode {
  const closestScreenHost = useContext(ScreenHostContext);
  const screenHost = to === 'screen' ? closestScreenHost : undefined;
  if (screenHost === null) return null;
  return createPortal(
    <ScreenHostContext value={screenHost}>{children}</ScreenHostContext>,
    screenHost ?? document.body,
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
