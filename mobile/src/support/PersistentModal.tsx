import { isWeb, useReducedMotion } from '@mirvela/core';
import { stopPressPropagationProps } from '@mirvela/ui/src/choice/stopPressPropagationProps';
import { AboveKeyboard } from '@mirvela/ui/src/overlay/AboveKeyboard';
import { OverlayPortal } from '@mirvela/ui/src/overlay/hosts';
import { type LayerProps, useRegisterLayer } from '@mirvela/ui/src/overlay/layers';
import { Transition } from '@mirvela/ui/src/overlay/Transition';
import { TRANSITION_DURATION_MS } from '@mirvela/ui/src/overlay/transitionProps';
import { useLayerFocusAndBackButton } from '@mirvela/ui/src/overlay/useLayerFocusAndBackButton';
import { useTimeoutWhile } from '@mirvela/ui/src/overlay/useTimeoutWhile';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useContext, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

type Props = { isOpen: boolean; label: string; onBack: () => void; children: ReactNode };

/** A modal that covers the whole app. Unlike other modals, it keeps its content mounted while it is closed. */
export function PersistentModal({ isOpen, label, onBack, children }: Props) {
  const { tokens } = useTheme();
  const insets = useContext(SafeAreaInsetsContext);
  const prefersReducedMotion = useReducedMotion();
  const view = useRef<View>(null);
  // Keeps the previous value of `isOpen` until the modal has finished opening or closing. Meanwhile, only the
  // background moves and the content is hidden.
  const [wasOpen, setWasOpen] = useState(false);
  useTimeoutWhile(isOpen !== wasOpen, prefersReducedMotion ? 0 : TRANSITION_DURATION_MS, () =>
    setWasOpen(isOpen),
  );

  const insetPadding = { paddingTop: insets?.top, paddingBottom: insets?.bottom };
  return (
    <OverlayPortal to="app">
      <View
        ref={view}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        style={[styles.layer, !isOpen && !wasOpen && styles.closed]}
        {...stopPressPropagationProps}
      >
        <AboveKeyboard>
          <Transition
            isVisible={isOpen}
            hiddenStyle={HIDDEN_STYLE}
            style={[styles.page, insetPadding, { backgroundColor: tokens.BACKGROUND.CANVAS }]}
          >
            <View style={[styles.content, !(isOpen && wasOpen) && styles.hiddenContent]}>{children}</View>
          </Transition>
        </AboveKeyboard>
      </View>
      {isOpen && (
        <ModalFocusAndBackHandler viewRef={view} coversOnlyItsScreen={false} isVisible onBack={onBack} />
      )}
    </OverlayPortal>
  );
}

/**
 * While mounted, makes the modal handle the focus, Back and Escape. Render this component after the modal's `View`,
 * because its effects need that element.
 */
function ModalFocusAndBackHandler(props: LayerProps) {
  useLayerFocusAndBackButton(useRegisterLayer(props), props.isVisible);
  return null;
}

const HIDDEN_STYLE = { translateY: '100%' } as const;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    position: isWeb ? ('fixed' as 'absolute') : 'absolute',
    zIndex: 400,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  closed: { display: 'none' },
  page: { flex: 1 },
  content: { flex: 1 },
  // Elements with `visibility: hidden` lose the focus. It can then return to the button that opened the layer.
  hiddenContent: { opacity: 0, visibility: 'hidden' } as object,
});
