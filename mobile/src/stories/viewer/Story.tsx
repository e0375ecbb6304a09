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
import { Controls } from './Controls';
import { getPlayableStories, startOf } from './positions';
import { RetryButton } from './RetryButton';
import { StoryPlayer } from './StoryPlayer';
import { useFocusTrap } from './useFocusTrap';
import { useSlideInTransition } from './useSlideInTransition';
import { useStoryClosing } from './useStoryClosing';

/** Stories over the whole screen. What opened them can be seen behind them while they come and go. */
export function Story() {
  const { storyId } = useParams('Story');
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  const { tokens } = useTheme();
  const ground = { backgroundColor: tokens.TEXT.LIGHT };
  const window = useWindowDimensions();
  const width = Math.min(MAX_CONTAINER_WIDTH, window.width);
  const height = Math.max(1, window.height);

  const { data, isFetching, refetch } = useStories();
  // Each report puts the list in another order: the viewer keeps the first one.
  const [list, setList] = useState<{ stories: StoryRecord[]; start: number }>();
  if (!list && getPlayableStories(data).length > 0)
    setList({ stories: getPlayableStories(data), start: startOf(data, storyId) });

  const { modalTranslateY, isPresented, leave, stage, backdrop } = useSlideInTransition(height);
  const { isClosing, goBack, followLink } = useStoryClosing({ onBeforeClose: leave });
  const isFocused = useIsFocused();
  const view = useRef<View>(null);
  useFocusTrap(view, useIsScreenFocused(), goBack);

  return (
    <View
      ref={view}
      role="dialog"
      aria-modal
      aria-label={t('STORY')}
      tabIndex={-1}
      style={[styles.screen, isClosing && styles.closing]}
    >
      <Animated.View style={[styles.backdrop, ground, backdrop]} />
      <Animated.View style={[styles.stage, ground, { width }, stage]}>
        {list ? (
          <StoryPlayer
            {...list}
            width={width}
            height={height}
            modalTranslateY={modalTranslateY}
            isOpen={isPresented && !isClosing && isFocused}
            goBack={goBack}
            followLink={followLink}
          />
        ) : (
          <View style={styles.empty}>
            {isFetching ? (
              <Spinner color={tokens.ON_COLOR.REGULAR} />
            ) : (
              <RetryButton onPress={() => refetch()} />
            )}
            <Controls>
              <CloseButton onPress={goBack} />
            </Controls>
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
  stage: { flex: 1, overflow: 'hidden' },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
