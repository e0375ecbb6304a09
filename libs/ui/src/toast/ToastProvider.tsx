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
import { Teleport } from '../overlay/hosts';
import { useVisibleBarsHeight } from '../overlay/layers';
import { Transition } from '../overlay/Transition';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Props = {
  children?: ReactNode;
  /** Between two toasts, in milliseconds. */
  interval?: number;
};

const MOVEMENT = 300;
const MARGIN = 20;
/** Long enough to read it and to press. */
const WITH_ACTION = 8000;

/** Shows short messages in turn, over every screen and layer: the app needs one. */
export const ToastProvider = ({ children, interval = 500 }: Props) => (
  <>
    {children}
    <Toasts interval={interval} />
  </>
);

/** Says nothing twice in a row. Two that lead somewhere may say the same of different things. */
function withToast(queue: ToastOptions[], toast: ToastOptions) {
  const last = queue.at(-1);
  if (last?.text !== toast.text || (last.action && toast.action)) return [...queue, { ...toast }];
  return toast.action ? [...queue.slice(0, -1), { ...toast }] : queue;
}

function Toasts({ interval }: { interval: number }) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.UI);
  const [queue, setQueue] = useState<ToastOptions[]>([]);
  const [leaving, setLeaving] = useState<ToastOptions>();
  const [first] = queue;

  useGlobalEvent(GlobalEvents.ShowToast, (toast) => setQueue((last) => withToast(last, toast)));
  useGlobalEvent(GlobalEvents.FileReady, ({ save }) => {
    const action = { label: t('FILE_READY.SAVE'), onPress: save };
    showToast({ text: t('FILE_READY.MESSAGE'), duration: WITH_ACTION, action });
  });
  useEffect(() => takeQueuedToasts().forEach(showToast), []);

  // By the clock alone: a movement that is cut short keeps no message waiting.
  useEffect(() => {
    if (!first) return;
    const end = MOVEMENT + (first.duration ?? 3000);
    const leave = setTimeout(() => setLeaving(first), end);
    const next = setTimeout(() => setQueue(([, ...others]) => others), end + MOVEMENT + interval);
    return () => {
      clearTimeout(leave);
      clearTimeout(next);
    };
  }, [first, interval]);

  // Phones would read its name in place of the message, or nothing at all: they are told.
  const region =
    isWeb && ({ role: 'status', 'aria-live': 'polite', 'aria-label': t('SPOKEN.MESSAGE') } as const);
  return (
    <Teleport to="top">
      {!isWeb && <ScreenReaderAnnouncement text={first?.text ?? ''} />}
      <View {...region} testID="Toast" style={[styles.layer, first?.action ? styles.open : styles.through]}>
        {first?.text ? (
          <Message
            toast={first}
            isLeaving={first === leaving}
            onDone={() => setQueue(([, ...others]) => others)}
          />
        ) : null}
      </View>
    </Teleport>
  );
}

type MessageProps = { toast: ToastOptions; isLeaving: boolean; onDone: () => void };

function Message({ toast: { text, action }, isLeaving, onDone }: MessageProps) {
  const styles = stylesOf(useTheme().tokens);
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const bars = useVisibleBarsHeight();
  const through = action ? styles.open : styles.through;
  return (
    <AboveKeyboard style={[styles.room, through]}>
      <Transition
        isVisible={!isLeaving}
        hiddenStyle={BELOW}
        duration={MOVEMENT}
        style={[styles.place, through, { marginBottom: MARGIN + edge + bars }]}
      >
        <View style={[styles.box, through]}>
          <Text style={styles.text}>{text}</Text>
          {action && (
            <Press
              fadeOnPress
              role="button"
              style={styles.action}
              onPress={() => {
                onDone();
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

const BELOW = { opacity: 0, translateY: 120 };

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    layer: {
      ...StyleSheet.absoluteFill,
      ...(isWeb && { position: 'fixed' as 'absolute' }),
      zIndex: 99999999,
    },
    // What lies beneath can be pressed through it.
    through: { pointerEvents: 'none' },
    // All but its own button.
    open: { pointerEvents: 'box-none' },
    room: { alignItems: 'center', justifyContent: 'flex-end' },
    place: {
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
