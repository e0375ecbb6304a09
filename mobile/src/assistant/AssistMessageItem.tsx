import type { AssistLink } from '@mirvela/data/src/assistant/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink } from '@mirvela/navigation';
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
import type { MessageItem } from './items';
import { Typewriter, type TypewriterHandle } from './Typewriter';

export type AssistMessageHandle = {
  startTyping: () => void;
  skipTyping: () => void;
  resetTyping: () => void;
  isTypingDone: () => boolean;
};

type Props = Omit<MessageItem, 'type'> & {
  ref?: Ref<AssistMessageHandle>;
  /** Writes nothing until `startTyping`. */
  waitForImperativeStart?: boolean;
  showCursor?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The text of an `animatedText` item stands. */
  onAnimationComplete?: (id: string) => void;
};

const MAX_WIDTH = 300;
const PICTURE_HEIGHT = 300;

/** What one of the two has said. */
export const AssistMessageItem = memo(function AssistMessageItem({
  itemType,
  link,
  image,
  isLoading = false,
  shouldAnimateEntrance,
  style,
  ...content
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const maxWidth = Math.min(MAX_WIDTH, useWindowDimensions().width - 2 * PAGE.PADDING.HORIZONTAL);
  // It enters once, whatever comes after it.
  const [enters] = useState(shouldAnimateEntrance);
  const [hasEntered, setHasEntered] = useState(!enters);
  const isWide = !isLoading && Boolean(link?.url || image?.url);
  return (
    <AnimatedCollapsible isOpen animateOnMount={enters} duration={200} onEnd={() => setHasEntered(true)}>
      <View style={[styles.bubble, styles[itemType], { maxWidth }, isWide && { width: maxWidth }, style]}>
        {isLoading ? (
          <Generating />
        ) : (
          <Content
            // Another text is written anew.
            key={content.message}
            {...content}
            link={link?.url ? link : undefined}
            image={image?.url ? image : undefined}
            mayStart={hasEntered}
          />
        )}
      </View>
    </AnimatedCollapsible>
  );
});

function Generating() {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.MESSAGE_ITEM' });
  return (
    <View style={[styles.body, styles.generating]}>
      <Text style={styles.text}>{t('GENERATING_MODE')}</Text>
      <AnimatedDots style={styles.text} />
    </View>
  );
}

type ContentProps = Omit<Props, 'itemType' | 'isLoading' | 'shouldAnimateEntrance' | 'style'> & {
  mayStart: boolean;
};

function Content({
  ref,
  id,
  message,
  time,
  link,
  image,
  animatedText = false,
  waitForImperativeStart = false,
  showCursor,
  onAnimationComplete,
  mayStart,
}: ContentProps) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const typewriter = useRef<TypewriterHandle>(null);
  const [isTyped] = useState(animatedText);
  const [isDone, setIsDone] = useState(!isTyped);

  const complete = useEffectEvent(() => onAnimationComplete?.(id));
  useEffect(() => {
    if (animatedText && isDone) complete();
  }, [animatedText, isDone]);

  useImperativeHandle(ref, () => ({
    startTyping: () => typewriter.current?.start(),
    skipTyping: () => typewriter.current?.skip(),
    resetTyping() {
      typewriter.current?.reset();
      setIsDone(!isTyped);
    },
    isTypingDone: () => isDone,
  }));

  return (
    <>
      <View style={styles.body}>
        {isTyped && !isDone ? (
          <AccessibleGroup label={message}>
            <Text style={styles.width}>{message}</Text>
            <Typewriter
              ref={typewriter}
              text={message}
              autoStart={mayStart && !waitForImperativeStart}
              showCursor={showCursor}
              textStyle={styles.text}
              onDone={() => setIsDone(true)}
            />
          </AccessibleGroup>
        ) : (
          <Text style={styles.text}>{message}</Text>
        )}
        {image && (
          <AnimatedCollapsible isOpen={isDone} duration={500} delay={300}>
            <Image
              source={resizeImage(image.url, { width: 400 })}
              height={PICTURE_HEIGHT / (image.ratio || 1)}
              borderRadius={8}
              style={styles.picture}
            />
          </AnimatedCollapsible>
        )}
        <Animated.View style={[styles.appearing, !isDone && styles.absent]}>
          <Text style={styles.time}>{time}</Text>
        </Animated.View>
      </View>
      {link && (
        <AnimatedCollapsible isOpen={isDone} duration={400} delay={400}>
          <LinkStrip id={id} link={link} />
        </AnimatedCollapsible>
      )}
    </>
  );
}

function LinkStrip({ id, link }: { id: string; link: AssistLink }) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { deepLink } = useDeepLink();
  const { url, label, type, navigationType } = link;
  return (
    <Press
      disableHitSlop
      fadeOnPress
      role="link"
      style={styles.link}
      onPress={() => {
        deepLink({ navigationType, type, url });
        Analytics.logEvent(AnalyticsEvents.AssistMessageLinkClick, {
          navigationType: String(navigationType),
          type: String(type),
          url: String(url),
          id,
        });
      }}
    >
      <Text style={styles.label}>{label || url}</Text>
      <Icon name="Link" size={16} color={tokens.PRIMARY.REGULAR} />
    </Press>
  );
}

const EASE_OUT = cubicBezier(0.33, 1, 0.68, 1);

const stylesOf = themed(({ BACKGROUND, CYCLE, DIVIDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    bubble: { borderRadius: 12, overflow: 'hidden' },
    sent: { alignSelf: 'flex-end', borderBottomRightRadius: 0, backgroundColor: CYCLE.OVULATION.LIGHT },
    // White in the light theme. In the dark one it stands out from the page, as white would not.
    received: { alignSelf: 'flex-start', borderBottomLeftRadius: 0, backgroundColor: BACKGROUND.ELEVATED },
    body: { padding: 12, paddingBottom: 8 },
    generating: { flexDirection: 'row-reverse', paddingBottom: 12 },
    text: { fontSize: 14, lineHeight: 24 },
    // As wide from the first letter on as it will be, so that nothing moves sideways.
    width: { height: 0, fontSize: 14, opacity: 0, overflow: 'hidden' },
    picture: { width: '100%', marginTop: 8 },
    time: { marginTop: 4, fontSize: 10, color: TEXT.REGULAR },
    appearing: {
      transitionProperty: ['opacity', 'transform'],
      transitionDuration: 300,
      transitionTimingFunction: EASE_OUT,
    } as object,
    absent: { opacity: 0, transform: [{ translateY: 10 }] },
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
    label: { flexShrink: 1, color: PRIMARY.REGULAR, fontSize: 14 },
  }),
);
