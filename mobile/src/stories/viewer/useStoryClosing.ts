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

/** The way out that plays longer than this is cut short. */
const CLOSE_FALLBACK = 400;
/** The steps by which she closes the viewer. Any other opens something in its place. */
const BACK = ['GO_BACK', 'POP', 'POP_TO_TOP'];

type Options = {
  /** Plays the way out and calls back at its end. */
  onBeforeClose: (closeRoute: () => void) => void;
};

/** Holds back every step that takes the viewer away until it has closed, and then lets that very step go on. */
export function useStoryClosing({ onBeforeClose }: Options) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key: source } = useRoute();
  const state = useRef<'open' | 'animating' | 'committing'>('open');
  const fallback = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isClosing, setClosing] = useState(false);

  function close(action?: NavigationAction, isTracked = true) {
    if (state.current !== 'open') return;
    state.current = 'animating';
    setClosing(true);
    if (isTracked) Analytics.logEvent(AnalyticsEvents.CloseStory);
    const closeRoute = () => {
      if (state.current !== 'animating') return;
      state.current = 'committing';
      clearTimeout(fallback.current);
      const { key: target, routes } = navigation.getState();
      if (action) navigation.dispatch(action);
      // By its key: something else may lie on top by now.
      else if (routes.length > 1) navigation.dispatch({ ...StackActions.pop(), source, target });
      else resetPath(PAGES.MAIN_TAB.STACK.HOME.COMPONENT);
    };
    fallback.current = setTimeout(closeRoute, CLOSE_FALLBACK);
    onBeforeClose(closeRoute);
  }

  const isLinkOpening = useRef(false);
  const holdBack = useEffectEvent(
    (event: { preventDefault: () => void; data: { action: NavigationAction } }) => {
      if (state.current === 'committing') return;
      event.preventDefault();
      const { action } = event.data;
      close(action, BACK.includes(action.type) && !isLinkOpening.current);
    },
  );
  useEffect(() => {
    const forget = navigation.addListener('beforeRemove', (event) => holdBack(event));
    return () => {
      forget();
      clearTimeout(fallback.current);
    };
  }, [navigation]);

  return {
    isClosing,
    goBack: () => close(),
    /** Follows a link, which may take the viewer away. That doesn't count as closing it. */
    followLink(openLink: () => void) {
      isLinkOpening.current = true;
      try {
        openLink();
      } finally {
        isLinkOpening.current = false;
      }
    },
  };
}
