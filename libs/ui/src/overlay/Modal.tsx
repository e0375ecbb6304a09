import { isWeb, useKeyboardHeight, useReducedMotion } from '@mirvela/core';
import { memo, type ReactNode, useContext, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { getModalHiddenStyle, type ModalAnimation } from './getModalHiddenStyle';
import { useHasScreenHost } from './hosts';
import { Layer } from './Layer';
import { Transition } from './Transition';
import { TRANSITION_DURATION_MS } from './transitionProps';
import { useBodyScrollLock } from './useBodyScrollLock';
import { useTimeoutWhile } from './useTimeoutWhile';

export type ModalProps = {
  children?: ReactNode;
  visible: boolean;
  /** Called on each tap on the backdrop. The caller should then set `visible` to false. */
  onDismiss?: () => void;
  /**
   * Called for Android's back button, the browser's Back and the Escape key. Also called when the user navigates to
   * another screen, unless `coverScreen` is false.
   */
  onBackButtonPress?: () => void;
  /** Called when the opening animation has ended. */
  onShow?: () => void;
  backdropPressClose?: boolean;
  /**
   * `autoHeight` is a card as high as its content. `fullHeight` is a card as high as the window. `fullPage` fills the
   * whole window.
   */
  type?: 'autoHeight' | 'fullHeight' | 'fullPage';
  /** The width available to the modal, which isn't always the device's width. By default, the window's width. */
  deviceWidth?: number;
  /**
   * `true` covers the whole app. `false` covers only the modal's own screen. Screens that are opened later appear
   * above the modal.
   */
  coverScreen?: boolean;
  isScrollable?: boolean;
  showsHorizontalScrollIndicator?: boolean;
  showsVerticalScrollIndicator?: boolean;
  header?: ReactNode;
  /** A row of buttons below the content. It stays visible while the content scrolls. */
  footer?: ReactNode;
  /** An element, not a component type. It floats over the content and doesn't scroll with it. */
  FloatingComponent?: ReactNode;
  animationIn?: ModalAnimation;
  animationOut?: ModalAnimation;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Keeps the page behind the modal from scrolling. Only for browsers. */
  lockBodyScroll?: boolean;
  /** The modal's name for screen readers. */
  'aria-label'?: string;
};

/** A dialog over the app or its screen. It stays open until the caller sets `visible` to false. */
export function Modal({ visible, onShow, lockBodyScroll = false, ...props }: ModalProps) {
  const prefersReducedMotion = useReducedMotion();
  const [isRendered, setRendered] = useState(visible);
  if (visible && !isRendered) setRendered(true);
  useTimeoutWhile(visible, prefersReducedMotion ? 0 : TRANSITION_DURATION_MS, () => onShow?.());
  useTimeoutWhile(isRendered && !visible, prefersReducedMotion ? 0 : TRANSITION_DURATION_MS, () =>
    setRendered(false),
  );
  useBodyScrollLock(visible && lockBodyScroll);
  return isRendered && <Content {...props} visible={visible} />;
}

type ContentProps = Omit<ModalProps, 'onShow' | 'lockBodyScroll'>;

function Content({
  children,
  visible,
  onDismiss,
  onBackButtonPress,
  backdropPressClose = true,
  type = 'autoHeight',
  deviceWidth: availableWidth,
  coverScreen = true,
  isScrollable = false,
  showsHorizontalScrollIndicator,
  showsVerticalScrollIndicator,
  header,
  footer,
  FloatingComponent: floatingElement,
  animationIn = type === 'fullPage' ? 'slideInUp' : 'zoomIn',
  animationOut = type === 'fullPage' ? 'slideOutDown' : 'zoomOut',
  style,
  containerStyle,
  'aria-label': label,
}: ContentProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const insets = useContext(SafeAreaInsetsContext);
  const hasScreenHost = useHasScreenHost();
  const coversApp = coverScreen || !hasScreenHost;
  // A modal inside its screen needs no safe-area padding, because the screen has it already.
  const safeAreaPadding = type === 'fullPage' &&
    coversApp && { paddingTop: insets?.top, paddingBottom: insets?.bottom };
  // On phones the keyboard would cover the lower part of a card. `fullPage` modals leave this to their footer.
  const keyboardHeight = useKeyboardHeight();
  const keyboardPadding = !isWeb && type !== 'fullPage' && { paddingBottom: keyboardHeight };
  return (
    <Layer
      covers={coversApp ? 'app' : 'screen'}
      isVisible={visible}
      testID="Modal Container"
      label={label}
      onBack={() => visible && onBackButtonPress?.()}
      onBackdropPress={() => visible && backdropPressClose && onDismiss?.()}
    >
      <View style={[styles.container, keyboardPadding]}>
        <View style={[styles.maxWidth, { width: availableWidth ?? '100%' }]}>
          <Transition
            isVisible={visible}
            hiddenStyle={getModalHiddenStyle(visible ? animationIn : animationOut)}
            style={[styles.dialog, styles[type], safeAreaPadding, style]}
          >
            <FrozenWhileClosing isClosing={!visible}>
              {header}
              <View style={[styles.content, styles[`${type}Content`], containerStyle]}>
                {isScrollable || type === 'autoHeight' ? (
                  <ScrollView
                    keyboardShouldPersistTaps="handled"
                    showsHorizontalScrollIndicator={showsHorizontalScrollIndicator}
                    showsVerticalScrollIndicator={showsVerticalScrollIndicator}
                    style={type === 'autoHeight' && styles.fitContent}
                    contentContainerStyle={styles.scrollContent}
                  >
                    {children}
                  </ScrollView>
                ) : (
                  children
                )}
                {footer && <View style={styles.footer}>{footer}</View>}
              </View>
              {floatingElement}
            </FrozenWhileClosing>
          </Transition>
        </View>
      </View>
    </Layer>
  );
}

/**
 * Keeps the last content during the closing animation, because callers may clear their data when they close a modal.
 */
const FrozenWhileClosing = memo(
  function FrozenWhileClosing({ children }: { isClosing: boolean; children: ReactNode }) {
    return children;
  },
  (_, { isClosing }) => isClosing,
);

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    container: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
    maxWidth: {
      flex: 1,
      maxWidth: '100%',
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'box-none',
    },
    dialog: { maxHeight: '100%' },
    autoHeight: { width: '80%', paddingVertical: 24 },
    fullHeight: { width: '80%', height: '100%', paddingVertical: 24 },
    fullPage: { width: '100%', height: '100%', overflow: 'hidden', backgroundColor: BACKGROUND.CANVAS },
    content: { flexShrink: 1 },
    autoHeightContent: { overflow: 'hidden', borderRadius: 16, backgroundColor: BACKGROUND.ELEVATED },
    fullHeightContent: {
      flex: 1,
      overflow: 'hidden',
      borderRadius: 16,
      backgroundColor: BACKGROUND.CANVAS,
    },
    fullPageContent: { flex: 1, overflow: 'hidden', backgroundColor: BACKGROUND.CANVAS },
    fitContent: { flexGrow: 0 },
    scrollContent: { flexGrow: 1 },
    footer: { flexDirection: 'row-reverse', gap: 16, paddingHorizontal: 16, paddingVertical: 8 },
  }),
);
