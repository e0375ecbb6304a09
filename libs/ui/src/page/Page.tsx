import { useReducedMotion } from '@mirvela/core';
import { useTabPress } from '@mirvela/navigation';
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import {
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { PageContext } from '../basics/PageContext';
import { PAGE } from '../basics/page';
import { Spinner } from '../basics/Spinner';
import { OverlayHost } from '../overlay/hosts';
import { useTheme } from '../theme/useTheme';
import { ErrorState, ErrorStateMode } from './ErrorState';
import { Footer } from './Footer';
import { ScreenChangeAnnouncer } from './ScreenChangeAnnouncer';

export type PageProps = Pick<ScrollViewProps, 'onContentSizeChange' | 'onLayout'> & {
  /** The scroll view of a page that scrolls, else the view around its content. */
  ref?: Ref<ScrollView> | Ref<View>;
  children?: ReactNode;
  /** Stays as it is, with all that was typed into it, whatever shows below. */
  header?: ReactNode;
  /** The bar beneath the content, also while that loads or has failed. Where it is gone there is nothing to press. */
  footer?: ReactNode;
  footerShadow?: boolean;
  isLoading?: boolean;
  /** Shows in place of the spinner. */
  loading?: ReactNode;
  isError?: boolean;
  errorMessage?: string;
  /** What the page was to show is no more, as the message says. */
  isNotFound?: boolean;
  /** Asks again for what failed. Without it the button starts the app anew, which leaves the screen. */
  onRetry?: () => void;
  isUnderConstruction?: boolean;
  isScrollable?: boolean;
  /** 0 lets every browser's keyboard scroll a page that holds nothing to press. */
  tabIndex?: 0;
  hasHorizontalPadding?: boolean;
  /** A page that doesn't scroll shows its content in the middle. */
  centered?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Tells the parts of the page how far it has scrolled, in place of `onScroll`. */
  useAnimatedScroll?: boolean;
  onScroll?: ScrollViewProps['onScroll'];
  /** Milliseconds. */
  scrollEventThrottle?: number;
};

/** What every screen stands on: its header, and below it a loader, a failure or the content. */
export function Page({
  ref,
  children,
  header,
  footer,
  footerShadow,
  isLoading = false,
  loading,
  isError = false,
  errorMessage,
  isNotFound = false,
  onRetry,
  isUnderConstruction = false,
  isScrollable = false,
  tabIndex,
  hasHorizontalPadding = true,
  centered = true,
  style,
  useAnimatedScroll: tracksScroll = false,
  onScroll,
  scrollEventThrottle = 32,
  onContentSizeChange,
  onLayout,
}: PageProps) {
  const { tokens } = useTheme();
  const animated = !useReducedMotion();
  const screen = useRef<View>(null);
  const content = useRef<ScrollView & View>(null);
  useImperativeHandle(ref as Ref<ScrollView & View>, () => content.current as ScrollView & View);
  useTabPress(() => {
    if (isScrollable) content.current?.scrollTo({ y: 0, animated });
  });

  const offsetY = useSharedValue(0);
  const page = useMemo(() => ({ offsetY }), [offsetY]);
  const updateOffset = useAnimatedScrollHandler(({ contentOffset }) => offsetY.set(contentOffset.y));

  const ground = { backgroundColor: tokens.BACKGROUND.CANVAS };
  const padding = { paddingHorizontal: hasHorizontalPadding ? PAGE.PADDING.HORIZONTAL : 0 };
  const failed = isUnderConstruction || (isError && !isLoading);
  const showsContent = !failed && !isLoading;
  const scrolls = showsContent && isScrollable;
  // Content that comes anew begins at its top.
  useEffect(() => {
    if (!scrolls) offsetY.set(0);
  }, [scrolls, offsetY]);

  return (
    <PageContext.Provider value={scrolls ? page : undefined}>
      <OverlayHost>
        <View ref={screen} style={[styles.page, ground]}>
          <ScreenChangeAnnouncer page={screen} isLoading={isLoading} />
          {header ? (
            <View role="banner" style={styles.header}>
              {header}
            </View>
          ) : null}
          <View role="main" style={styles.page}>
            {failed && (
              <ErrorState
                msg={errorMessage}
                isNotFound={isNotFound}
                action={{ handler: onRetry }}
                mode={isUnderConstruction ? ErrorStateMode.UnderConstruction : ErrorStateMode.NoInternet}
              />
            )}
            {!failed && isLoading && (loading ?? <Loader />)}
            {scrolls && (
              <Animated.ScrollView
                ref={content}
                tabIndex={tabIndex}
                showsVerticalScrollIndicator={false}
                keyboardShouldPersistTaps="handled"
                scrollEventThrottle={scrollEventThrottle}
                onScroll={tracksScroll ? updateOffset : onScroll}
                onContentSizeChange={onContentSizeChange}
                onLayout={onLayout}
                style={{ outlineColor: tokens.PRIMARY.REGULAR }}
                contentContainerStyle={[styles.scrolled, ground, padding, style]}
              >
                {children}
              </Animated.ScrollView>
            )}
            {showsContent && !isScrollable && (
              <View
                ref={content}
                onLayout={onLayout}
                style={[styles.plain, centered && styles.centered, ground, padding, style]}
              >
                {children}
              </View>
            )}
            {footer && !(failed && isNotFound) ? <Footer shadow={footerShadow}>{footer}</Footer> : null}
          </View>
        </View>
      </OverlayHost>
    </PageContext.Provider>
  );
}

function Loader() {
  const { tokens } = useTheme();
  return (
    <View style={styles.loader}>
      <Spinner color={tokens.PRIMARY.REGULAR} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Its shadow falls on what scrolls beneath.
  header: { zIndex: 1 },
  loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  scrolled: { flexGrow: 1 },
  plain: { flex: 1, width: '100%', alignItems: 'center' },
  centered: { justifyContent: 'center' },
});
