import { useKeyboardHeight, useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useReducer,
  useState,
} from 'react';
import { type DimensionValue, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Divider } from '../basics/Divider';
import { PAGE } from '../basics/page';
import { Icon } from '../icons/Icon';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { AboveKeyboard } from './AboveKeyboard';
import { Layer } from './Layer';
import { useRegisterBottomBar } from './layers';
import { CLOSED_SHEET, sheetReducer } from './sheetReducer';
import { Transition } from './Transition';
import { TRANSITION_DURATION_MS } from './transitionProps';
import { useTimeoutWhile } from './useTimeoutWhile';

export type BottomSheetHandle = {
  /** Opens the sheet, also while it is still closing. */
  present: () => void;
  /** Closes the sheet with an animation and then calls `onDismiss`. */
  dismiss: () => void;
  /** Like `dismiss`, but doesn't call `onDismiss`. */
  close: () => void;
  /** Closes the sheet without an animation and then calls `onDismiss`. */
  forceClose: () => void;
};

export type BottomSheetProps = {
  ref?: Ref<BottomSheetHandle>;
  children?: ReactNode;
  /** Usually a title. It is also the sheet's name for screen readers. */
  header?: ReactNode;
  /** The name for screen readers if the sheet has no `header`. */
  'aria-label'?: string;
  /** Stays visible below the content while the content scrolls. */
  footer?: ReactNode;
  /** Shows a close icon, and lets the user close the sheet with Back, Escape or a tap on the backdrop. */
  closeable?: boolean;
  /** Makes the sheet as high as the browser window. Ignored without `webOnly`. */
  fullScreen?: boolean;
  /**
   * Only the first entry is used: the height of the sheet. `CONTENT_HEIGHT` makes the sheet as high as its content.
   * Ignored with `webOnly`.
   */
  snapPoints?: DimensionValue[];
  /**
   * `true` selects the sheet's variant for browsers, which ignores `snapPoints` and supports `fullScreen`. `false`
   * selects the variant for phones. Callers pass `isWeb`.
   */
  webOnly?: boolean;
  /** Called before the closing animation, also if the sheet's screen unmounts. */
  onClose?: () => void;
  /** Called after the closing animation, except when `close()` closed the sheet. */
  onDismiss?: () => void;
};

const CONTENT_HEIGHT = 'CONTENT_HEIGHT' as DimensionValue;

/** A sheet that slides in from the bottom edge. Open it with `ref.current.present()`. */
export function BottomSheet({ ref, onClose, onDismiss, ...props }: BottomSheetProps) {
  const [{ stage, shouldCallOnDismiss }, dispatch] = useReducer(sheetReducer, CLOSED_SHEET);
  const prefersReducedMotion = useReducedMotion();

  useImperativeHandle(
    ref,
    () => ({
      present: () => dispatch('open'),
      dismiss: () => dispatch('dismiss'),
      close: () => dispatch('closeWithoutOnDismiss'),
      forceClose: () => dispatch('dismissWithoutAnimation'),
    }),
    [],
  );

  useTimeoutWhile(stage === 'closing', prefersReducedMotion ? 0 : TRANSITION_DURATION_MS, () =>
    dispatch('finishClosing'),
  );

  // The effect's cleanup also runs on unmount. So `onDismiss` is called even if the screen closes during the animation.
  const reportDismiss = useEffectEvent(() => {
    if (shouldCallOnDismiss) onDismiss?.();
  });
  const isRendered = stage !== 'closed';
  useEffect(() => {
    if (isRendered) return () => reportDismiss();
  }, [isRendered]);

  const reportClose = useEffectEvent(() => onClose?.());
  const isOpen = stage === 'open';
  useEffect(() => {
    if (isOpen) return () => reportClose();
  }, [isOpen]);

  return isRendered && <Sheet {...props} isOpen={isOpen} dismiss={() => dispatch('dismiss')} />;
}

type SheetProps = Omit<BottomSheetProps, 'ref' | 'onClose' | 'onDismiss'> & {
  isOpen: boolean;
  dismiss: () => void;
};

function Sheet({
  isOpen,
  dismiss,
  children,
  header,
  'aria-label': label,
  footer,
  closeable = false,
  fullScreen = false,
  webOnly: usesBrowserVariant = false,
  snapPoints = [CONTENT_HEIGHT],
}: SheetProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.UI);
  const titleId = useId();
  const insets = useContext(SafeAreaInsetsContext);
  const dismissIfCloseable = () => {
    if (closeable) dismiss();
  };
  const fixedHeight = usesBrowserVariant || snapPoints.includes(CONTENT_HEIGHT) ? undefined : snapPoints[0];

  return (
    <Layer
      covers="app"
      isVisible={isOpen}
      testID="Bottom Sheet"
      label={label}
      labelledBy={header ? titleId : undefined}
      onBack={dismissIfCloseable}
      onBackdropPress={dismissIfCloseable}
    >
      <AboveKeyboard
        style={[styles.container, usesBrowserVariant && fullScreen && styles.fullScreenContainer]}
      >
        <Transition
          isVisible={isOpen}
          hiddenStyle={BELOW_SCREEN}
          style={[
            styles.sheet,
            { height: fixedHeight, paddingBottom: insets?.bottom },
            usesBrowserVariant && fullScreen && styles.fullScreenSheet,
          ]}
        >
          <SheetLayout footer={footer}>
            <View style={styles.headerRow}>
              <View id={titleId} style={styles.header}>
                {header}
              </View>
              {closeable && (
                <Icon
                  name="Close"
                  color={tokens.TEXT.REGULAR}
                  aria-label={t('SPOKEN.CLOSE')}
                  onPress={dismiss}
                />
              )}
            </View>
            <Divider />
            <ScrollView
              keyboardShouldPersistTaps="handled"
              style={styles.scrollView}
              contentContainerStyle={styles.content}
            >
              {children}
            </ScrollView>
          </SheetLayout>
        </Transition>
      </AboveKeyboard>
    </Layer>
  );
}

/** The height to keep free for a toast above the sheet. */
const MIN_SPACE_FOR_TOAST = 160;

/** Lets toasts appear above the sheet or, if the sheet leaves too little space there, above its footer. */
function SheetLayout({ footer, children }: Pick<SheetProps, 'footer' | 'children'>) {
  const maxSheetHeightWithToast = useWindowDimensions().height - useKeyboardHeight() - MIN_SPACE_FOR_TOAST;
  const [height, setHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  useRegisterBottomBar(height < maxSheetHeightWithToast ? height : footerHeight);
  return (
    <View style={layoutStyles.container} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      {children}
      <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>{footer}</View>
    </View>
  );
}

const layoutStyles = StyleSheet.create({ container: { flexShrink: 1 } });

const BELOW_SCREEN = { translateY: '100%' } as const;

const getStyles = themed((tokens) =>
  StyleSheet.create({
    // Keeps part of the page visible above a high sheet.
    container: { justifyContent: 'flex-end', alignItems: 'center', paddingTop: 45 },
    fullScreenContainer: { paddingTop: 0 },
    sheet: {
      width: '100%',
      maxWidth: 600,
      maxHeight: '100%',
      overflow: 'hidden',
      borderTopLeftRadius: 20,
      borderTopRightRadius: 20,
      backgroundColor: tokens.BACKGROUND.ELEVATED,
    },
    fullScreenSheet: { height: '100%', borderTopLeftRadius: 0, borderTopRightRadius: 0 },
    headerRow: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      marginVertical: 15,
    },
    header: { flex: 1 },
    scrollView: { flexGrow: 0, flexShrink: 1 },
    content: { alignItems: 'center', paddingTop: 10 },
  }),
);
