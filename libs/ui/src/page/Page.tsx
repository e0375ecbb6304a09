import { useReducedMotion } from '@mirvela/core';
import { useActiveTabPress } from '@mirvela/navigation';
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
  /** Refers to the scroll view if `isScrollable`, otherwise to the view around the content. */
  ref?: Ref<ScrollView> | Ref<View>;
  children?: ReactNode;
  /** Stays mounted while the content loads or fails, so that text typed into the header isn't lost. */
  header?: ReactNode;
  /** The bar below the content. It also shows during loading and after errors, but not if `isNotFound`. */
  footer?: ReactNode;
  hasFooterShadow?: boolean;
  isLoading?: boolean;
  /** An element that replaces the default spinner while `isLoading` is true. */
  loading?: ReactNode;
  isError?: boolean;
  errorMessage?: string;
  /**
   * Pass `true` with `isError` if the page's content no longer exists. This hides the footer and changes the picture.
   */
  isNotFound?: boolean;
  /** Called by the error's retry button. Without it, the button restarts the app and the user loses this screen. */
  onRetry?: () => void;
  isUnderConstruction?: boolean;
  isScrollable?: boolean;
  /** Pass 0 if the page contains nothing focusable. Otherwise some browsers can't scroll it with the keyboard. */
  tabIndex?: 0;
  hasHorizontalPadding?: boolean;
  /** Centers the content vertically. Ignored if `isScrollable`. */
  centered?: boolean;
  style?: StyleProp<ViewStyle>;
  /**
   * A boolean, not a hook. `true` shares the scroll offset with the page's children through `usePage()`, and `onScroll`
   * is then ignored.
   */
  useAnimatedScroll?: boolean;
  onScroll?: ScrollViewProps['onScroll'];
  /** The shortest time between two `onScroll` calls, in milliseconds. */
  scrollEventThrottle?: number;
};

/** The layout of every screen: a header, and below it a spinner, an error or the content. */
export function Page({
  ref,
  children,
  header,
  footer,
  hasFooterShadow,
  isLoading = false,
  loading: loadingElement,
  isError = false,
  errorMessage,
  isNotFound = false,
  onRetry,
  isUnderConstruction = false,
  isScrollable = false,
  tabIndex,
  hasHorizontalPadding = true,
  centered: isCenteredVertically = true,
  style,
  useAnimatedScroll: sharesScrollOffset = false,
  onScroll,
  scrollEventThrottle = 32,
  onContentSizeChange,
  onLayout,
}: PageProps) {
  const { tokens } = useTheme();
  const isAnimated = !useReducedMotion();
  const screenView = useRef<View>(null);
  const content = useRef<ScrollView & View>(null);
  useImperativeHandle(ref as Ref<ScrollView & View>, () => content.current as ScrollView & View);
  useActiveTabPress(() => {
    if (isScrollable) content.current?.scrollTo({ y: 0, animated: isAnimated });
  });

  const offsetY = useSharedValue(0);
  const pageContext = useMemo(() => ({ offsetY }), [offsetY]);
  const updateOffset = useAnimatedScrollHandler(({ contentOffset }) => offsetY.set(contentOffset.y));

  const background = { backgroundColor: tokens.BACKGROUND.CANVAS };
  const padding = { paddingHorizontal: hasHorizontalPadding ? PAGE.PADDING.HORIZONTAL : 0 };
  const hasFailed = isUnderConstruction || (isError && !isLoading);
  const showsContent = !hasFailed && !isLoading;
  const isScrollViewShown = showsContent && isScrollable;
  // The scroll view unmounts during loading and starts at the top again, so reset the shared offset, too.
  useEffect(() => {
    if (!isScrollViewShown) offsetY.set(0);
  }, [isScrollViewShown, offsetY]);

  return (
    <PageContext.Provider value={isScrollViewShown ? pageContext : undefined}>
      <OverlayHost>
        <View ref={screenView} style={[styles.page, background]}>
          <ScreenChangeAnnouncer pageRef={screenView} isLoading={isLoading} />
          {header ? (
            <View role="banner" style={styles.header}>
              {header}
            </View>
          ) : null}
          <View role="main" style={styles.page}>
            {hasFailed && (
              <ErrorState
                msg={errorMessage}
                isNotFound={isNotFound}
                action={{ handler: onRetry }}
                mode={isUnderConstruction ? ErrorStateMode.UnderConstruction : ErrorStateMode.NoInternet}
              />
            )}
            {!hasFailed && isLoading && (loadingElement ?? <Loader />)}
            {isScrollViewShown && (
              <Animated.ScrollView
                ref={content}
                tabIndex={tabIndex}
                showsVerticalScrollIndicator={false}
                keyboardShouldPersistTaps="handled"
                scrollEventThrottle={scrollEventThrottle}
                onScroll={sharesScrollOffset ? updateOffset : onScroll}
                onContentSizeChange={onContentSizeChange}
                onLayout={onLayout}
                style={{ outlineColor: tokens.PRIMARY.REGULAR }}
                contentContainerStyle={[styles.scrollContent, background, padding, style]}
              >
                {children}
              </Animated.ScrollView>
            )}
            {showsContent && !isScrollable && (
              <View
                ref={content}
                onLayout={onLayout}
                style={[
                  styles.nonScrollingContent,
                  isCenteredVertically && styles.centeredContent,
                  background,
                  padding,
                  style,
                ]}
              >
                {children}
              </View>
            )}
            {footer && !(hasFailed && isNotFound) ? (
              <Footer hasShadow={hasFooterShadow}>{footer}</Footer>
            ) : null}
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
  // Without this, the content would hide the header's shadow.
  header: { zIndex: 1 },
  loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  scrollContent: { flexGrow: 1 },
  nonScrollingContent: { flex: 1, width: '100%', alignItems: 'center' },
  centeredContent: { justifyContent: 'center' },
});
