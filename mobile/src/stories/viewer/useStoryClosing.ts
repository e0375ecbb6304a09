import { PAGES, resetPath } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import {
  type NavigationAction,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Milliseconds after which the viewer closes even if its exit animation hasn't finished. */
const MAX_EXIT_ANIMATION_MS = 400;
/** Navigation actions that count as closing the viewer in analytics. Other actions replace it with another screen. */
const BACK_ACTIONS = ['GO_BACK', 'POP', 'POP_TO_TOP'];

type Options = {
  /** Plays the exit animation. It must call `closeRoute` at the end. */
  onBeforeClose: (closeRoute: () => void) => void;
};

/**
 * Plays the exit animation before the viewer's screen is removed. For that, it blocks each navigation action that would
 * remove the screen, and dispatches the same action again after the animation.
 */
export function useStoryClosing({ onBeforeClose: playExitAnimation }: Options) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key: viewerRouteKey } = useRoute();
  const closingStage = useRef<'open' | 'animating' | 'removing'>('open');
  const timeout = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isClosing, setClosing] = useState(false);

  function close(blockedAction?: NavigationAction, logsCloseEvent = true) {
    if (closingStage.current !== 'open') return;
    closingStage.current = 'animating';
    setClosing(true);
    if (logsCloseEvent) Analytics.logEvent(AnalyticsEvents.CloseStory);
    const closeRoute = () => {
      if (closingStage.current !== 'animating') return;
      closingStage.current = 'removing';
      clearTimeout(timeout.current);
      const { key: navigatorKey, routes } = navigation.getState();
      if (blockedAction) navigation.dispatch(blockedAction);
      // `source` removes the viewer itself, even if another screen has opened above it during the animation.
      else if (routes.length > 1)
        navigation.dispatch({ ...StackActions.pop(), source: viewerRouteKey, target: navigatorKey });
      else resetPath(PAGES.MAIN_TAB.STACK.HOME.COMPONENT);
    };
    timeout.current = setTimeout(closeRoute, MAX_EXIT_ANIMATION_MS);
    playExitAnimation(closeRoute);
  }

  const isLinkOpening = useRef(false);
  const delayRemoval = useEffectEvent(
    (event: { preventDefault: () => void; data: { action: NavigationAction } }) => {
      if (closingStage.current === 'removing') return;
      event.preventDefault();
      const { action } = event.data;
      close(action, BACK_ACTIONS.includes(action.type) && !isLinkOpening.current);
    },
  );
  useEffect(() => {
    const unsubscribe = navigation.addListener('beforeRemove', (event) => delayRemoval(event));
    return () => {
      unsubscribe();
      clearTimeout(timeout.current);
    };
  }, [navigation]);

  return {
    isClosing,
    goBack: () => close(),
    /** Opens a link, which may replace the viewer. Analytics must not count this as closing the viewer. */
    openLinkWithoutLoggingClose(openLink: () => void) {
      isLinkOpening.current = true;
      try {
        openLink();
      } finally {
        isLinkOpening.current = false;
      }
    },
  };
}
