/*
 * Loads the stories and shows them in a dialog that slides over the previous screen. The first
 * list that has a story with slides is copied into state and handed to `StoryPlayer`; until then,
 * a spinner or a retry button is shown. The close button, the focus trap and the player share one
 * `goBack`, which comes from `useStoryClosing`. The player counts as open only after the viewer
 * has slid in, while it isn't closing and while its screen has focus.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { useStories } from '@mirvela/data/src/stories/stories';
import type { StoryRecord } from '@mirvela/data/src/stories/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useIsScreenFocused, useParams } from '@mirvela/navigation';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { CloseButton } from './CloseButton';
import { getInitialStoryIndex, getStoriesWithSlides } from './positions';
import { RetryButton } from './RetryButton';
import { StoryOverlay } from './StoryOverlay';
import { StoryPlayer } from './StoryPlayer';
import { useFocusTrap } from './useFocusTrap';
import { useSlideInTransition } from './useSlideInTransition';
import { useStoryClosing } from './useStoryClosing';

/** The full-screen viewer. Its route is transparent, so the previous screen stays visible during animations. */
export function Story() {
  const { storyId } = useParams('Story');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  const { tokens } = useTheme();
  const background = { backgroundColor: tokens.TEXT.LIGHT };
  const windowSize = useWindowDimensions();
  const width = Math.min(MAX_CONTAINER_WIDTH, windowSize.width);
  // A window height of 0 becomes 1, so neither the transition nor the player gets a height of
  // zero.
  const height = Math.max(1, windowSize.height);

  const { data, isFetching, refetch } = useStories();
  // Marking a story as seen reorders the cached list. The viewer must keep the order with which it was opened.
  const [openedStories, setOpenedStories] = useState<{ stories: StoryRecord[]; initialStoryIndex: number }>();
  // Setting state during rendering makes React render this component again before its children.
  // The check for `openedStories` ends this after one pass, and later changes of `data` no longer
  // have an effect. A list without slides sets nothing, so a refetch can still fill the viewer.
  if (!openedStories && getStoriesWithSlides(data).length > 0)
    setOpenedStories({
      stories: getStoriesWithSlides(data),
      initialStoryIndex: getInitialStoryIndex(data, storyId),
    });

  // This must come before `useStoryClosing`, which receives `slideOut` to run before the viewer
  // closes.
  const { modalTranslateY, hasSlidIn, slideOut, viewerStyle, backdropStyle } = useSlideInTransition(height);
  const { isClosing, goBack, openLinkWithoutLoggingClose } = useStoryClosing({ onBeforeClose: slideOut });
  const isFocused = useIsFocused();
  const viewRef = useRef<View>(null);
  useFocusTrap(viewRef, useIsScreenFocused(), goBack);

  // While the viewer closes, `styles.closing` stops the whole screen from taking touches. The
  // retry button appears whenever nothing is being fetched and no list was kept, so also after a
  // successful response without slides. The close button is rendered in both cases, so the user
  // can leave while loading or after a failure.
  return (
    <View
      ref={viewRef}
      role="dialog"
      aria-modal
      aria-label={t('STORY')}
      tabIndex={-1}
      style={[styles.screen, isClosing && styles.closing]}
    >
      <Animated.View style={[styles.backdrop, background, backdropStyle]} />
      <Animated.View style={[styles.viewer, background, { width }, viewerStyle]}>
        {openedStories ? (
          <StoryPlayer
            {...openedStories}
            width={width}
            height={height}
            modalTranslateY={modalTranslateY}
            isOpen={hasSlidIn && !isClosing && isFocused}
            goBack={goBack}
            openLinkWithoutLoggingClose={openLinkWithoutLoggingClose}
          />
        ) : (
          <View style={styles.empty}>
            {isFetching ? (
              <Spinner color={tokens.ON_COLOR.REGULAR} />
            ) : (
              <RetryButton onPress={() => refetch()} />
            )}
            <StoryOverlay>
              <CloseButton onPress={goBack} />
            </StoryOverlay>
          </View>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', overflow: 'hidden', outlineWidth: 0 },
  closing: { pointerEvents: 'none' },
  backdrop: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  viewer: { flex: 1, overflow: 'hidden' },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
