import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { act, renderHook } from '@testing-library/react';
import * as hooks from './hooks';

// Other programs pass these arguments and read these results. If a test or a type check fails here after a renaming,
// undo the renaming.

const logEvent = jest.spyOn(Analytics, 'logEvent');
const FILTER_OPTIONS = { pageSize: 20, delay: 500, resetPaginationDeps: [1], debouncedFilters: ['name'] };

/** Calls the hook as other programs do, and returns what they get. */
const HOOKS: Record<keyof typeof hooks, [() => unknown, unknown]> = {
  SendBannerGa4DataLayer: [
    () => {
      hooks.SendBannerGa4DataLayer({
        event: AnalyticsEvents.GA4ViewItemList,
        campaignCode: 'a',
        url: 'b',
        slug: 'c',
        dataCreativeName: 'd',
        dataPromotionName: 'e',
      });
      return Object.values(logEvent.mock.lastCall?.[1] ?? {}).sort();
    },
    ['a', 'b', 'c', 'd', 'e'],
  ],
  useAsyncMemo: [
    async () => {
      const { result } = renderHook(() => hooks.useAsyncMemo(async () => 'a', []));
      await act(async () => {});
      return result.current;
    },
    ['a', false],
  ],
  useCarouselDataLayers: [
    () => {
      const items = [{ campaignCode: 'a', link: { url: 'b' } }, {}];
      const { result } = renderHook(() =>
        hooks.useCarouselDataLayers({ items, isCarouselRtl: false, delay: 100, slug: 'c' }),
      );
      result.current.onIndexChanged(0);
      result.current.handleClick();
      return logEvent.mock.lastCall?.[0];
    },
    AnalyticsEvents.GA4SelectItemList,
  ],
  useDelayUnmount: [
    () => {
      const { result } = renderHook(() => hooks.useDelayUnmount(true, 300));
      act(() => jest.runAllTimers());
      return result.current;
    },
    true,
  ],
  useFilter: [
    () => {
      const { result } = renderHook(() => hooks.useFilter({ city: 'a' }, FILTER_OPTIONS));
      act(() => result.current.onChangeFilter('city', 'b', { defaultFilter: { online: 'true' } }));
      act(() => result.current.onChangePagination(3, 'start', 40));
      const { filter, searchParams, initialized } = result.current;
      return [filter, searchParams, initialized];
    },
    [{ city: 'b', online: 'true', start: '80' }, {}, true],
  ],
  useMobileFilter: [
    () => {
      const { result } = renderHook(() => hooks.useMobileFilter({ city: 'a' }, FILTER_OPTIONS));
      act(() => result.current.onChangeFilter('city', 'b', { defaultFilter: { online: true } }));
      act(() => result.current.onChangePagination(3, 'start', 40));
      act(() => result.current.setFilters({ city: 'c' }));
      const { filter, searchParams, initialized } = result.current;
      return [filter, searchParams, initialized];
    },
    [{ city: 'c' }, {}, false],
  ],
  useRerender: [
    () => {
      const useRenderCount = jest.fn(hooks.useRerender);
      const { result } = renderHook(() => useRenderCount());
      act(() => result.current.rerender());
      return useRenderCount.mock.calls.length;
    },
    2,
  ],
  useSeenItems: [
    () => {
      const onSeen = jest.fn();
      const { result } = renderHook(() =>
        hooks.useSeenItems({ viewabilityConfig: {}, bulkSize: 1, debounceMs: 100, onSeen }),
      );
      const row = { item: 'a', key: 'b', index: 1, isViewable: true };
      result.current.onViewableItemsChanged({ viewableItems: [row] });
      return onSeen.mock.calls[0]?.[0];
    },
    [{ item: 'a', index: 1 }],
  ],
  useThrottle: [() => renderHook(() => hooks.useThrottle('a', 100)).result.current, 'a'],
  useUpdateEffect: [
    () => {
      const effect = jest.fn();
      const { rerender } = renderHook((value) => hooks.useUpdateEffect(effect, [value]), { initialProps: 1 });
      rerender(2);
      return effect.mock.calls.length;
    },
    1,
  ],
  useWebSeenItems: [
    () => {
      const onImpression = jest.fn();
      const element = document.createElement('p');
      element.setAttribute('data-id', 'a');
      document.body.append(element);
      // Simulates a browser in which each observed element is visible.
      Object.assign(globalThis, {
        CSS: { escape: String },
        IntersectionObserver: function Observer(onChange: (entries: object[]) => void) {
          const observe = (target: Element) => onChange([{ target, isIntersecting: true }]);
          return { observe, disconnect() {} };
        },
      });
      const options = { ids: ['a'], delayMs: 100, dataIdFieldName: 'data-id', intersectionObserverInit: {} };
      renderHook(() => hooks.useWebSeenItems({ ...options, onImpression }));
      jest.advanceTimersByTime(100);
      return onImpression.mock.lastCall?.[0];
    },
    ['a'],
  ],
};

test.each(Object.entries(HOOKS))('%s returns what other programs expect', async (_, [getResult, result]) => {
  jest.useFakeTimers();
  expect(await getResult()).toEqual(result);
});
