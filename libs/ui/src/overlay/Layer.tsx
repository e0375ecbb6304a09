import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useOnScreenBlur } from '@mirvela/navigation';
import { type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { stopPressPropagation } from '../choice/stopPressPropagation';
import { COLORS } from '../theme/colors';
import { Teleport } from './hosts';
import { LayerContext, useIsCovered, useRegisterLayer } from './layers';
import { Transition } from './Transition';
import { useModalBehavior } from './useModalBehavior';

type Props = {
  to: 'screen' | 'app';
  /** Turns false while the layer goes. It keeps taps from what lies beneath until it has gone. */
  isVisible: boolean;
  testID: string;
  /** What a screen reader calls it: the element of this id, else this text. */
  labelledBy?: string;
  label?: string;
  onBack: () => void;
  onBackdropPress: () => void;
  children: ReactNode;
};

/** A dimmed ground over everything that was opened before, with content on it. */
export const Layer = ({ to, ...props }: Props) => (
  <Teleport to={to}>
    <Ground {...props} belongsToScreen={to === 'screen'} />
  </Teleport>
);

function Ground({
  belongsToScreen,
  isVisible,
  testID,
  labelledBy,
  label,
  onBack,
  onBackdropPress,
  children,
}: Omit<Props, 'to'> & { belongsToScreen: boolean }) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const view = useRef<View>(null);
  const layer = useRegisterLayer({ view, belongsToScreen, isVisible, onBack });
  const cover = useModalBehavior(layer);
  // It would lie over the next screen, too.
  useOnScreenBlur(() => {
    if (!belongsToScreen) onBack();
  });
  const dims = !useIsCovered(layer);
  return (
    <View
      ref={view}
      testID={testID}
      role="dialog"
      aria-modal
      aria-label={label ?? t('DIALOG')}
      aria-labelledby={labelledBy}
      tabIndex={-1}
      style={[styles.layer, belongsToScreen ? styles.ofScreen : styles.ofApp]}
      {...stopPressPropagation}
      {...cover}
    >
      <Transition isVisible={isVisible && dims} hiddenStyle={FADED} style={styles.backdrop}>
        <Pressable
          aria-hidden
          focusable={false}
          tabIndex={-1}
          testID="backdrop"
          style={styles.press}
          onPress={onBackdropPress}
        />
      </Transition>
      <LayerContext value={layer}>{children}</LayerContext>
    </View>
  );
}

const FADED = { opacity: 0 };
// A browser draws its own kind of ring whatever the width.
const NO_RING = { outlineStyle: 'solid', outlineWidth: 0 } as const;

const styles = StyleSheet.create({
  layer: { top: 0, right: 0, bottom: 0, left: 0, zIndex: 400, ...NO_RING },
  ofScreen: { position: 'absolute' },
  ofApp: { position: isWeb ? ('fixed' as 'absolute') : 'absolute' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.TRANSPARENT },
  press: { flex: 1, cursor: 'auto' },
});
