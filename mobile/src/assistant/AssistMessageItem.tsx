/*
 * Draws a chat bubble that goes through up to three stages: an entrance animation, a typed text,
 * and then the parts that wait for the text. The outer component owns the entrance and passes its
 * end down as `canStartTyping`. `MessageContent` owns the typing and sets `isTextComplete`, which
 * opens the image and the link, fades in the time and reports the message id to the parent. While
 * `isLoading` is set, a waiting text replaces the content, so nothing is typed. Imperative calls
 * go from the outer handle through `contentRef` to the content, and from there to the typewriter.
 */
import type { AssistLink } from '@mirvela/data/src/assistant/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { AccessibleGroup } from '@mirvela/ui/src/values/AccessibleGroup';
import { memo, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import { AnimatedCollapsible } from './AnimatedCollapsible';
import { AnimatedDots } from './AnimatedDots';
import type { MessageItem } from './chatItems';
import { Typewriter, type TypewriterHandle } from './Typewriter';

export type AssistMessageHandle = {
  startTyping: () => void;
  skipTyping: () => void;
  resetTyping: () => void;
  /**
   * Also true for a message that is shown without typing, and false while the message is loading.
   */
  isTypingDone: () => boolean;
};

type Props = Omit<MessageItem, 'type'> & {
  ref?: Ref<AssistMessageHandle>;
  /** If true, the text is typed only after `startTyping` has been called. */
  waitForImperativeStart?: boolean;
  /**
   * If undefined, the typewriter's own default applies, which shows the cursor.
   */
  showCursor?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Called when a message with `animatedText` has been typed completely. */
  onAnimationComplete?: (id: string) => void;
};

const MAX_BUBBLE_WIDTH = 300;
/**
 * Basis for the image height: with a `ratio` of 1.5, it is 300 / 1.5 = 200. A missing or zero
 * ratio counts as 1 and gives a height of 300.
 */
const IMAGE_WIDTH = 300;

/** A message of the user or the assistant. Its image, time and link appear after the text has been typed. */
export const AssistMessageItem = memo(function AssistMessageItem({
  ref,
  itemType,
  link,
  image,
  isLoading = false,
  shouldAnimateEntrance,
  style,
  ...messageContentProps
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // On narrow windows, the page padding stays free on both sides. If the padding were 16, a window
  // width of 320 would give min(300, 288) = 288.
  const maxWidth = Math.min(MAX_BUBBLE_WIDTH, useWindowDimensions().width - 2 * PAGE.PADDING.HORIZONTAL);
  // Keep the initial value. Otherwise a bubble that is already open would animate again when the prop changes.
  const [animatesOnMount] = useState(shouldAnimateEntrance);
  // Without an entrance animation there is nothing to wait for, so typing may start at once.
  // Otherwise `onAnimationEnd` sets this to true, and it never goes back to false.
  const [hasAppeared, setHasAppeared] = useState(!animatesOnMount);
  const contentRef = useRef<AssistMessageHandle>(null);
  // The handle stays the same when the content is replaced, for example after loading.
  useImperativeHandle(
    ref,
    () => ({
      // While the waiting text is shown, no content is mounted and the ref is null. The three
      // commands then do nothing, and `isTypingDone` returns false.
      startTyping: () => contentRef.current?.startTyping(),
      skipTyping: () => contentRef.current?.skipTyping(),
      resetTyping: () => contentRef.current?.resetTyping(),
      isTypingDone: () => contentRef.current?.isTypingDone() ?? false,
    }),
    [],
  );
  // The link and the image open only after typing. Taking the full width from the start keeps the
  // bubble from getting wider at that moment.
  const hasFullWidth = !isLoading && Boolean(link?.url || image?.url);
  return (
    <AnimatedCollapsible
      isOpen
      animateOnMount={animatesOnMount}
      durationMs={200}
      onAnimationEnd={() => setHasAppeared(true)}
    >
      <View
        style={[styles.bubble, styles[itemType], { maxWidth }, hasFullWidth && { width: maxWidth }, style]}
      >
        {isLoading ? (
          <GeneratingMessage />
        ) : (
          <MessageContent
            // Remount the content when the text changes, so that the new text is typed from the start.
            key={messageContentProps.message}
            {...messageContentProps}
            ref={contentRef}
            link={link?.url ? link : undefined}
            image={image?.url ? image : undefined}
            canStartTyping={hasAppeared}
          />
        )}
      </View>
    </AnimatedCollapsible>
  );
});

function GeneratingMessage() {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.MESSAGE_ITEM' });
  return (
    <View style={[styles.body, styles.generatingIndicator]}>
      <Text style={styles.text}>{t('GENERATING_MODE')}</Text>
      <AnimatedDots style={styles.text} />
    </View>
  );
}

type MessageContentProps = Omit<Props, 'itemType' | 'isLoading' | 'shouldAnimateEntrance' | 'style'> & {
  /**
   * Holds back only the automatic start. `startTyping` on the handle goes straight to the
   * typewriter, even during the entrance.
   */
  canStartTyping: boolean;
};

function MessageContent({
  ref,
  id,
  message,
  time,
  link,
  image,
  animatedText: hasTypingAnimation = false,
  waitForImperativeStart: waitsForStartTyping = false,
  showCursor,
  onAnimationComplete: onTypingEnd,
  canStartTyping,
}: MessageContentProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const typewriterRef = useRef<TypewriterHandle>(null);
  // Fixed at mount, so typing isn't cut short when `animatedText` turns false in the meantime. A
  // message that mounts without the animation shows its text, time, image and link right away.
  const [usesTypewriter] = useState(hasTypingAnimation);
  const [isTextComplete, setIsTextComplete] = useState(!usesTypewriter);

  // An effect event reads the current callback and id without being a dependency. With them as
  // dependencies, a new callback would report the same message again.
  const notifyComplete = useEffectEvent(() => onTypingEnd?.(id));
  // This checks the current prop, not `usesTypewriter`. If `animatedText` turns true on a message
  // that is already complete, the parent is told at once, because nothing will be typed.
  useEffect(() => {
    if (hasTypingAnimation && isTextComplete) notifyComplete();
  }, [hasTypingAnimation, isTextComplete]);

  // There is no dependency list, so the handle is rebuilt on each render and `isTypingDone`
  // returns the current state.
  useImperativeHandle(ref, () => ({
    startTyping: () => typewriterRef.current?.start(),
    skipTyping: () => typewriterRef.current?.skip(),
    resetTyping() {
      // Once the text is complete, the typewriter is unmounted and this call does nothing. Setting
      // the state below then mounts a new one, which begins with no text. A message without a
      // typewriter stays complete.
      typewriterRef.current?.reset();
      setIsTextComplete(!usesTypewriter);
    },
    isTypingDone: () => isTextComplete,
  }));

  // During typing, `AccessibleGroup` gets the whole message as its label, since the visible text
  // is still partial. When the text is complete, a plain `Text` takes the typewriter's place.
  return (
    <>
      <View style={styles.body}>
        {usesTypewriter && !isTextComplete ? (
          <AccessibleGroup label={message}>
            <Text style={styles.widthPlaceholder}>{message}</Text>
            <Typewriter
              ref={typewriterRef}
              text={message}
              autoStart={canStartTyping && !waitsForStartTyping}
              showCursor={showCursor}
              textStyle={styles.text}
              onDone={() => setIsTextComplete(true)}
            />
          </AccessibleGroup>
        ) : (
          <Text style={styles.text}>{message}</Text>
        )}
        {image && (
          <AnimatedCollapsible isOpen={isTextComplete} durationMs={500} delayMs={300}>
            <Image
              source={resizeImage(image.url, { width: 400 })}
              height={IMAGE_WIDTH / (image.ratio || 1)}
              borderRadius={8}
              style={styles.image}
            />
          </AnimatedCollapsible>
        )}
        <Animated.View style={[styles.timeTransition, !isTextComplete && styles.hiddenTime]}>
          <Text style={styles.time}>{time}</Text>
        </Animated.View>
      </View>
      {link && (
        <AnimatedCollapsible isOpen={isTextComplete} durationMs={400} delayMs={400}>
          <MessageLink id={id} link={link} />
        </AnimatedCollapsible>
      )}
    </>
  );
}

function MessageLink({ id, link }: { id: string; link: AssistLink }) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { deepLink: openLink } = useDeepLink();
  const { url, label, type, navigationType } = link;
  return (
    <Press
      disableHitSlop
      fadeOnPress
      role="link"
      style={styles.link}
      href={getLinkUrl(link)}
      onPress={() => {
        openLink({ navigationType, type, url });
        // `String` turns a missing `type` or `navigationType` into the text "undefined", so these
        // fields are strings in each event.
        Analytics.logEvent(AnalyticsEvents.AssistMessageLinkClick, {
          navigationType: String(navigationType),
          type: String(type),
          url: String(url),
          id,
        });
      }}
    >
      <Text style={styles.linkLabel}>{label || url}</Text>
      <Icon name="Link" size={16} color={tokens.PRIMARY.REGULAR} />
    </Press>
  );
}

/**
 * Fast at first and slower towards the end, while the time fades in and rises by 10.
 */
const EASE_OUT = cubicBezier(0.33, 1, 0.68, 1);

const getStyles = themed(({ BACKGROUND, CYCLE, DIVIDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    bubble: { borderRadius: 12, overflow: 'hidden' },
    sent: { alignSelf: 'flex-end', borderBottomRightRadius: 0, backgroundColor: CYCLE.OVULATION.LIGHT },
    // Don't use `BACKGROUND.WHITE`: in the dark theme, the bubble would have the same colour as the page.
    received: { alignSelf: 'flex-start', borderBottomLeftRadius: 0, backgroundColor: BACKGROUND.ELEVATED },
    body: { padding: 12, paddingBottom: 8 },
    generatingIndicator: { flexDirection: 'row-reverse', paddingBottom: 12 },
    text: { fontSize: 14, lineHeight: 24 },
    // An invisible copy of the whole text sets the bubble's width. Otherwise it would get wider while the text appears
    // letter by letter.
    widthPlaceholder: { height: 0, fontSize: 14, opacity: 0, overflow: 'hidden' },
    image: { width: '100%', marginTop: 8 },
    time: { marginTop: 4, fontSize: 10, color: TEXT.REGULAR },
    timeTransition: {
      transitionProperty: ['opacity', 'transform'],
      transitionDuration: 300,
      transitionTimingFunction: EASE_OUT,
    } as object,
    hiddenTime: { opacity: 0, transform: [{ translateY: 10 }] },
    link: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      minHeight: 44,
      paddingHorizontal: 12,
      paddingVertical: 8,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderColor: DIVIDER,
      outlineOffset: -4,
    },
    linkLabel: { flexShrink: 1, color: PRIMARY.REGULAR, fontSize: 14 },
  }),
);
