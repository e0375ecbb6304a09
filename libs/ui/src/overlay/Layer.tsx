import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useOnScreenBlur } from '@mirvela/navigation';
import { type ReactNode, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { stopPressPropagationProps } from '../choice/stopPressPropagationProps';
import { COLORS } from '../theme/colors';
import { OverlayPortal } from './hosts';
import { LayerContext, useIsCovered, useRegisterLayer } from './layers';
import { Transition } from './Transition';
import { useLayerFocusAndBackButton } from './useLayerFocusAndBackButton';

type Props = {
  /** Whether the layer covers only its own screen or the whole app. */
  covers: 'screen' | 'app';
  /**
   * False during the closing animation. The layer then ignores all input, so that a second tap on a button does nothing.
   * It also blocks taps on the content below until it unmounts.
   */
  isVisible: boolean;
  testID: string;
  /** The id of the element with the layer's title, for screen readers. Takes precedence over `label`. */
  labelledBy?: string;
  label?: string;
  onBack: () => void;
  onBackdropPress: () => void;
  children: ReactNode;
};

/** The base of sheets and modals: a dimmed backdrop over everything opened before, with `children` on top. */
export const Layer = ({ covers, ...props }: Props) => (
  <OverlayPortal to={covers}>
    <LayerContent {...props} coversOnlyItsScreen={covers === 'screen'} />
  </OverlayPortal>
);

function LayerContent({
  coversOnlyItsScreen,
  isVisible,
  testID,
  labelledBy,
  label,
  onBack,
  onBackdropPress,
  children,
}: Omit<Props, 'covers'> & { coversOnlyItsScreen: boolean }) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const viewRef = useRef<View>(null);
  const layer = useRegisterLayer({ viewRef, coversOnlyItsScreen, isVisible, onBack });
  const inputProps = useLayerFocusAndBackButton(layer, isVisible);
  // A layer that covers the whole app would also cover the next screen, so close it when the user navigates away.
  useOnScreenBlur(() => {
    if (!coversOnlyItsScreen) onBack();
  });
  // Only the topmost layer dims the app. Several dimmed backdrops would make it almost black.
  const isBackdropVisible = !useIsCovered(layer);
  return (
    <View
      ref={viewRef}
      testID={testID}
      role="dialog"
      aria-modal
      aria-label={label ?? t('DIALOG')}
      aria-labelledby={labelledBy}
      tabIndex={-1}
      style={[styles.layer, coversOnlyItsScreen ? styles.coversScreen : styles.coversApp]}
      {...stopPressPropagationProps}
      {...inputProps}
    >
      <Transition
        isVisible={isVisible && isBackdropVisible}
        hiddenStyle={HIDDEN_STYLE}
        style={styles.backdrop}
      >
        <Pressable
          aria-hidden
          focusable={false}
          tabIndex={-1}
          testID="backdrop"
          style={styles.backdropPressable}
          onPress={onBackdropPress}
        />
      </Transition>
      <LayerContext value={layer}>{children}</LayerContext>
    </View>
  );
}

const HIDDEN_STYLE = { opacity: 0 };
// With the default style `auto`, browsers ignore `outlineWidth` and still draw their focus ring.
const NO_FOCUS_RING = { outlineStyle: 'solid', outlineWidth: 0 } as const;

const styles = StyleSheet.create({
  layer: { top: 0, right: 0, bottom: 0, left: 0, zIndex: 400, ...NO_FOCUS_RING },
  coversScreen: { position: 'absolute' },
  coversApp: { position: isWeb ? ('fixed' as 'absolute') : 'absolute' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.TRANSPARENT },
  backdropPressable: { flex: 1, cursor: 'auto' },
});
