import { isWeb, useReducedMotion } from '@mirvela/core';
import { stopPressPropagation } from '@mirvela/ui/src/choice/stopPressPropagation';
import { AboveKeyboard } from '@mirvela/ui/src/overlay/AboveKeyboard';
import { Teleport } from '@mirvela/ui/src/overlay/hosts';
import { type LayerProps, useRegisterLayer } from '@mirvela/ui/src/overlay/layers';
import { Transition } from '@mirvela/ui/src/overlay/Transition';
import { TRANSITION_DURATION_MS } from '@mirvela/ui/src/overlay/transitionProps';
import { useModalBehavior } from '@mirvela/ui/src/overlay/useModalBehavior';
import { useTimeoutWhile } from '@mirvela/ui/src/overlay/useTimeoutWhile';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useContext, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

type Props = { isOpen: boolean; label: string; onBack: () => void; children: ReactNode };

/** Lies over the whole app like a modal, and keeps its content when it has closed. */
export function PersistentLayer({ isOpen, label, onBack, children }: Props) {
  const { tokens } = useTheme();
  const insets = useContext(SafeAreaInsetsContext);
  const still = useReducedMotion();
  const view = useRef<View>(null);
  // It follows `isOpen` when the movement has ended. In between, the ground moves alone.
  const [hasCome, setCome] = useState(false);
  useTimeoutWhile(isOpen !== hasCome, still ? 0 : TRANSITION_DURATION_MS, () => setCome(isOpen));

  const room = { paddingTop: insets?.top, paddingBottom: insets?.bottom };
  return (
    <Teleport to="app">
      <View
        ref={view}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        style={[styles.layer, !isOpen && !hasCome && styles.gone]}
        {...stopPressPropagation}
      >
        <AboveKeyboard>
          <Transition
            isVisible={isOpen}
            hiddenStyle={BELOW}
            style={[styles.page, room, { backgroundColor: tokens.BACKGROUND.CANVAS }]}
          >
            <View style={[styles.content, !(isOpen && hasCome) && styles.unseen]}>{children}</View>
          </Transition>
        </AboveKeyboard>
      </View>
      {isOpen && <Top view={view} belongsToScreen={false} isVisible onBack={onBack} />}
    </Teleport>
  );
}

/** Has focus and keys while it is there. It comes after the layer, whose element it needs. */
function Top(props: LayerProps) {
  useModalBehavior(useRegisterLayer(props));
  return null;
}

const BELOW = { translateY: '100%' } as const;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    position: isWeb ? ('fixed' as 'absolute') : 'absolute',
    zIndex: 400,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  gone: { display: 'none' },
  page: { flex: 1 },
  content: { flex: 1 },
  // What is hidden can't hold the focus, so that it goes back to what opened the layer.
  unseen: { opacity: 0, visibility: 'hidden' } as object,
});
