import {
  GlobalEvents,
  isWeb,
  showToast,
  type ToastOptions,
  takeQueuedToasts,
  useGlobalEvent,
} from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Press } from '../basics/Press';
import { PAGE } from '../basics/page';
import { ScreenReaderAnnouncement } from '../basics/ScreenReaderAnnouncement';
import { AboveKeyboard } from '../overlay/AboveKeyboard';
import { OverlayPortal } from '../overlay/hosts';
import { useVisibleBottomBarsHeight } from '../overlay/layers';
import { Transition } from '../overlay/Transition';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Props = {
  children?: ReactNode;
  /** The pause between two toasts, in milliseconds. */
  interval?: number;
};

const ANIMATION_DURATION_MS = 300;
const TOAST_MARGIN = 20;
const DEFAULT_DURATION_MS = 3000;
/** The default for toasts with a button. The user needs time to read the text and to press the button. */
const DEFAULT_DURATION_WITH_BUTTON_MS = 8000;

/** Shows toasts one after the other, above all screens, sheets and modals. Render it once around the app. */
export const ToastProvider = ({ children, interval: pauseBetweenToastsMs = 500 }: Props) => (
  <>
    {children}
    <ToastQueue pauseBetweenToastsMs={pauseBetweenToastsMs} />
  </>
);

/**
 * Returns the queue with the new toast at its end, unless the last one has the same text. If both have a button, both
 * are kept, because the buttons may do different things. If only the new toast has a button, it replaces the last one.
 */
function addToastToQueue(queue: ToastOptions[], toast: ToastOptions) {
  const lastToast = queue.at(-1);
  if (lastToast?.text !== toast.text || (lastToast.action && toast.action)) return [...queue, { ...toast }];
  return toast.action ? [...queue.slice(0, -1), { ...toast }] : queue;
}

function ToastQueue({ pauseBetweenToastsMs }: { pauseBetweenToastsMs: number }) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.UI);
  const [queue, setQueue] = useState<ToastOptions[]>([]);
  const [closingToast, setClosingToast] = useState<ToastOptions>();
  const [currentToast] = queue;

  useGlobalEvent(GlobalEvents.ShowToast, (toast) =>
    setQueue((previousQueue) => addToastToQueue(previousQueue, toast)),
  );
  useGlobalEvent(GlobalEvents.FileSaveBlocked, ({ save }) => {
    const action = { label: t('FILE_READY.SAVE'), onPress: save };
    showToast({ text: t('FILE_READY.MESSAGE'), action });
  });
  useEffect(() => takeQueuedToasts().forEach(showToast), []);

  // Use timers instead of waiting for the animation to end: an interrupted animation would block the queue.
  useEffect(() => {
    if (!currentToast) return;
    const { action, duration = action ? DEFAULT_DURATION_WITH_BUTTON_MS : DEFAULT_DURATION_MS } =
      currentToast;
    const closingDelay = ANIMATION_DURATION_MS + duration;
    const closeTimer = setTimeout(() => setClosingToast(currentToast), closingDelay);
    const removeTimer = setTimeout(
      () => setQueue(([, ...remaining]) => remaining),
      closingDelay + ANIMATION_DURATION_MS + pauseBetweenToastsMs,
    );
    return () => {
      clearTimeout(closeTimer);
      clearTimeout(removeTimer);
    };
  }, [currentToast, pauseBetweenToastsMs]);

  // Only browsers get a labelled live region. On phones, screen readers would read its label instead of the toast's
  // text, or nothing at all, so `ScreenReaderAnnouncement` reads the text there.
  const liveRegionProps =
    isWeb && ({ role: 'status', 'aria-live': 'polite', 'aria-label': t('SPOKEN.MESSAGE') } as const);
  return (
    <OverlayPortal to="aboveAllLayers">
      {!isWeb && <ScreenReaderAnnouncement text={currentToast?.text ?? ''} />}
      <View
        {...liveRegionProps}
        testID="Toast"
        style={[styles.layer, currentToast?.action ? styles.onlyButtonTouchable : styles.ignoresTouches]}
      >
        {currentToast?.text ? (
          <ToastMessage
            toast={currentToast}
            isClosing={currentToast === closingToast}
            onRemove={() => setQueue(([, ...remaining]) => remaining)}
          />
        ) : null}
      </View>
    </OverlayPortal>
  );
}

type ToastMessageProps = { toast: ToastOptions; isClosing: boolean; onRemove: () => void };

function ToastMessage({ toast: { text, action }, isClosing, onRemove }: ToastMessageProps) {
  const styles = getStyles(useTheme().tokens);
  const safeAreaBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const barsHeight = useVisibleBottomBarsHeight();
  const touchStyle = action ? styles.onlyButtonTouchable : styles.ignoresTouches;
  return (
    <AboveKeyboard style={[styles.container, touchStyle]}>
      <Transition
        isVisible={!isClosing}
        hiddenStyle={HIDDEN_STYLE}
        duration={ANIMATION_DURATION_MS}
        style={[
          styles.toastWrapper,
          touchStyle,
          { marginBottom: TOAST_MARGIN + safeAreaBottom + barsHeight },
        ]}
      >
        <View style={[styles.box, touchStyle]}>
          <Text style={styles.text}>{text}</Text>
          {action && (
            <Press
              fadeOnPress
              role="button"
              style={styles.action}
              onPress={() => {
                onRemove();
                action.onPress();
              }}
            >
              <Text style={styles.actionText}>{action.label}</Text>
            </Press>
          )}
        </View>
      </Transition>
    </AboveKeyboard>
  );
}

const HIDDEN_STYLE = { opacity: 0, translateY: 120 };

const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      ...(isWeb && { position: 'fixed' as 'absolute' }),
      zIndex: 99999999,
    },
    // Touches pass through the toast to the content below.
    ignoresTouches: { pointerEvents: 'none' },
    // Touches pass through the toast, except on its button.
    onlyButtonTouchable: { pointerEvents: 'box-none' },
    container: { alignItems: 'center', justifyContent: 'flex-end' },
    toastWrapper: {
      width: '100%',
      maxWidth: 600,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    },
    box: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      padding: 16,
      borderRadius: 8,
      backgroundColor: TEXT.DARK,
    },
    text: {
      flex: 1,
      marginHorizontal: 8,
      color: BACKGROUND.WHITE,
      fontFamily: FONTS.PERSIAN.MEDIUM,
      fontSize: 14,
    },
    action: { marginVertical: -8, padding: 8, borderRadius: 4, pointerEvents: 'auto' },
    actionText: { color: BACKGROUND.WHITE, fontFamily: FONTS.PERSIAN.BOLD, textDecorationLine: 'underline' },
  }),
);
