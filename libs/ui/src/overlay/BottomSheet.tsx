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
import { useRegisterBar } from './layers';
import { CLOSED, sheetReducer } from './sheetReducer';
import { Transition } from './Transition';
import { TRANSITION_DURATION } from './transitionProps';
import { useTimeoutWhile } from './useTimeoutWhile';

export type BottomSheetHandle = {
  /** Opens the sheet, also while it is going. */
  present: () => void;
  /** Closes the sheet and reports `onDismiss` when it has gone. */
  dismiss: () => void;
  /** Closes the sheet and reports nothing. */
  close: () => void;
  /** Like `dismiss`, without a movement. */
  forceClose: () => void;
};

export type BottomSheetProps = {
  ref?: Ref<BottomSheetHandle>;
  children?: ReactNode;
  /** At the right end of the sheet's first row. */
  header?: ReactNode;
  /** Names a sheet without a header. */
  'aria-label'?: string;
  /** Beneath the content, always in sight. */
  footer?: ReactNode;
  /** Shows a close icon, and lets a tap beside the sheet close it. */
  closeable?: boolean;
  /** As high as the browser's window. For `webOnly` sheets. */
  fullScreen?: boolean;
  /** As high as its content, or as the first of these says. Not for `webOnly` sheets. */
  snapPoints?: DimensionValue[];
  webOnly?: boolean;
  /** As soon as it begins to close, by whatever way. */
  onClose?: () => void;
  /** When it has gone. */
  onDismiss?: () => void;
};

const CONTENT_HEIGHT = 'CONTENT_HEIGHT' as DimensionValue;

/** A sheet that rises from the bottom edge. Its caller opens it through its handle. */
export function BottomSheet({ ref, onClose, onDismiss, ...props }: BottomSheetProps) {
  const [{ stage, reportsDismiss }, act] = useReducer(sheetReducer, CLOSED);
  const still = useReducedMotion();

  useImperativeHandle(
    ref,
    () => ({
      present: () => act('present'),
      dismiss: () => act('dismiss'),
      close: () => act('close'),
      forceClose: () => act('forceClose'),
    }),
    [],
  );

  useTimeoutWhile(stage === 'leaving', still ? 0 : TRANSITION_DURATION, () => act('end'));

  // Also when its screen goes before the movement has ended.
  const report = useEffectEvent(() => {
    if (reportsDismiss) onDismiss?.();
  });
  const isPresent = stage !== 'gone';
  useEffect(() => {
    if (isPresent) return () => report();
  }, [isPresent]);

  const closed = useEffectEvent(() => onClose?.());
  const isOpen = stage === 'open';
  useEffect(() => {
    if (isOpen) return () => closed();
  }, [isOpen]);

  return isPresent && <Sheet {...props} isOpen={isOpen} dismiss={() => act('dismiss')} />;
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
  webOnly = false,
  snapPoints = [CONTENT_HEIGHT],
}: SheetProps) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.UI);
  const title = useId();
  const insets = useContext(SafeAreaInsetsContext);
  const dismissIfCloseable = () => {
    if (closeable) dismiss();
  };
  const stop = webOnly || snapPoints.includes(CONTENT_HEIGHT) ? undefined : snapPoints[0];

  return (
    <Layer
      to="app"
      isVisible={isOpen}
      testID="Bottom Sheet"
      label={label}
      labelledBy={header ? title : undefined}
      onBack={dismissIfCloseable}
      onBackdropPress={dismissIfCloseable}
    >
      <AboveKeyboard style={[styles.room, webOnly && fullScreen && styles.fullRoom]}>
        <Transition
          isVisible={isOpen}
          hiddenStyle={BELOW}
          style={[
            styles.sheet,
            { height: stop, paddingBottom: insets?.bottom },
            webOnly && fullScreen && styles.fullSheet,
          ]}
        >
          <Parts footer={footer}>
            <View style={styles.top}>
              <View id={title} style={styles.header}>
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
              style={styles.scroller}
              contentContainerStyle={styles.content}
            >
              {children}
            </ScrollView>
          </Parts>
        </Transition>
      </AboveKeyboard>
    </Layer>
  );
}

/** Above a sheet, a message needs this much. */
const MESSAGE_ROOM = 160;

/** Messages stand above the whole sheet, or above the footer of one that leaves them no room. */
function Parts({ footer, children }: Pick<SheetProps, 'footer' | 'children'>) {
  const room = useWindowDimensions().height - useKeyboardHeight() - MESSAGE_ROOM;
  const [height, setHeight] = useState(0);
  const [footerHeight, setFooterHeight] = useState(0);
  useRegisterBar(height < room ? height : footerHeight);
  return (
    <View style={parts.all} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      {children}
      <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}>{footer}</View>
    </View>
  );
}

const parts = StyleSheet.create({ all: { flexShrink: 1 } });

const BELOW = { translateY: '100%' } as const;

const stylesOf = themed((tokens) =>
  StyleSheet.create({
    // The content is at most as high as the window without 100; the rest is the row above it.
    room: { justifyContent: 'flex-end', alignItems: 'center', paddingTop: 45 },
    fullRoom: { paddingTop: 0 },
    sheet: {
      width: '100%',
      maxWidth: 600,
      maxHeight: '100%',
      overflow: 'hidden',
      borderTopLeftRadius: 20,
      borderTopRightRadius: 20,
      backgroundColor: tokens.BACKGROUND.ELEVATED,
    },
    fullSheet: { height: '100%', borderTopLeftRadius: 0, borderTopRightRadius: 0 },
    top: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      marginVertical: 15,
    },
    header: { flex: 1 },
    scroller: { flexGrow: 0, flexShrink: 1 },
    content: { alignItems: 'center', paddingTop: 10 },
  }),
);
