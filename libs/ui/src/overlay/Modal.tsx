import { isWeb, useKeyboardHeight, useReducedMotion } from '@mirvela/core';
import { memo, type ReactNode, useContext, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { Layer } from './Layer';
import { Transition } from './Transition';
import { type HiddenStyle, TRANSITION_DURATION } from './transitionProps';
import { useBodyScrollLock } from './useBodyScrollLock';
import { useTimeoutWhile } from './useTimeoutWhile';

export type ModalProps = {
  children?: ReactNode;
  visible: boolean;
  /** Asks to clear `visible`: once for each tap beside the modal. */
  onDismiss?: () => void;
  /** Android's back button, and Escape. */
  onBackButtonPress?: () => void;
  /** Called when the modal has come in. */
  onShow?: () => void;
  backdropPressClose?: boolean;
  /** A card as high as its content or as the window, or the whole area. */
  type?: 'autoHeight' | 'fullHeight' | 'fullPage';
  /** The width that the modal is laid out in: the window's, or less. */
  deviceWidth?: number;
  /** False: it belongs to its screen, and a screen that is opened later covers it. */
  coverScreen?: boolean;
  isScrollable?: boolean;
  showsHorizontalScrollIndicator?: boolean;
  showsVerticalScrollIndicator?: boolean;
  header?: ReactNode;
  /** The buttons that she answers with, in a row beneath the content. They stay in sight while that scrolls. */
  footer?: ReactNode;
  /** Lies over the content, and stays in place while that scrolls. */
  FloatingComponent?: ReactNode;
  animationIn?: keyof typeof AWAY;
  animationOut?: keyof typeof AWAY;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** In a browser: the page can't scroll while the modal shows. */
  lockBodyScroll?: boolean;
  /** What a screen reader calls it. */
  'aria-label'?: string;
};

/** Content over the app, for as long as its caller keeps `visible`. */
export function Modal({ visible, onShow, lockBodyScroll = false, ...props }: ModalProps) {
  const still = useReducedMotion();
  const [isPresent, setPresent] = useState(visible);
  if (visible && !isPresent) setPresent(true);
  useTimeoutWhile(visible, still ? 0 : TRANSITION_DURATION, () => onShow?.());
  useTimeoutWhile(isPresent && !visible, still ? 0 : TRANSITION_DURATION, () => setPresent(false));
  useBodyScrollLock(visible && lockBodyScroll);
  return isPresent && <Content {...props} visible={visible} />;
}

type ContentProps = Omit<ModalProps, 'onShow' | 'lockBodyScroll'>;

function Content({
  children,
  visible,
  onDismiss,
  onBackButtonPress,
  backdropPressClose = true,
  type = 'autoHeight',
  deviceWidth,
  coverScreen = true,
  isScrollable = false,
  showsHorizontalScrollIndicator,
  showsVerticalScrollIndicator,
  header,
  footer,
  FloatingComponent,
  animationIn = type === 'fullPage' ? 'slideInUp' : 'zoomIn',
  animationOut = type === 'fullPage' ? 'slideOutDown' : 'zoomOut',
  style,
  containerStyle,
  'aria-label': label,
}: ContentProps) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const insets = useContext(SafeAreaInsetsContext);
  // A screen keeps clear of the system's bars by itself.
  const room = type === 'fullPage' &&
    coverScreen && { paddingTop: insets?.top, paddingBottom: insets?.bottom };
  // A page has a footer that does it, and a browser brings what she types into in sight by itself.
  const keyboard = useKeyboardHeight();
  const above = !isWeb && type !== 'fullPage' && { paddingBottom: keyboard };
  return (
    <Layer
      to={coverScreen ? 'app' : 'screen'}
      isVisible={visible}
      testID="Modal Container"
      label={label}
      onBack={() => visible && onBackButtonPress?.()}
      onBackdropPress={() => visible && backdropPressClose && onDismiss?.()}
    >
      <View style={[styles.area, above]}>
        <View style={[styles.width, { width: deviceWidth ?? '100%' }]}>
          <Transition
            isVisible={visible}
            hiddenStyle={AWAY[visible ? animationIn : animationOut]}
            style={[styles.box, styles[type], room, style]}
          >
            <Lasting isGoing={!visible}>
              {header}
              <View style={[styles.content, styles[`${type}Content`], containerStyle]}>
                {isScrollable || type === 'autoHeight' ? (
                  <ScrollView
                    keyboardShouldPersistTaps="handled"
                    showsHorizontalScrollIndicator={showsHorizontalScrollIndicator}
                    showsVerticalScrollIndicator={showsVerticalScrollIndicator}
                    style={type === 'autoHeight' && styles.shrinking}
                    contentContainerStyle={styles.scrolled}
                  >
                    {children}
                  </ScrollView>
                ) : (
                  children
                )}
                {footer && <View style={styles.footer}>{footer}</View>}
              </View>
              {FloatingComponent}
            </Lasting>
          </Transition>
        </View>
      </View>
    </Layer>
  );
}

/** Shows its last content while it goes, whatever the caller has cleared by then. */
const Lasting = memo(
  function Lasting({ children }: { isGoing: boolean; children: ReactNode }) {
    return children;
  },
  (_, { isGoing }) => isGoing,
);

const AWAY = {
  fadeIn: { opacity: 0 },
  fadeOut: { opacity: 0 },
  slideInUp: { translateY: '100%' },
  slideOutDown: { translateY: '100%' },
  zoomIn: { opacity: 0, scale: 0.94 },
  zoomOut: { opacity: 0, scale: 0.94 },
} satisfies Record<string, HiddenStyle>;

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    area: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
    width: {
      flex: 1,
      maxWidth: '100%',
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'box-none',
    },
    box: { maxHeight: '100%' },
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
    /** As high as what it holds, or as the room. */
    shrinking: { flexGrow: 0 },
    scrolled: { flexGrow: 1 },
    footer: { flexDirection: 'row-reverse', gap: 16, paddingHorizontal: 16, paddingVertical: 8 },
  }),
);
