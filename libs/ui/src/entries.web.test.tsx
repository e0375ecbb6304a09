import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { Date } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { act, render, renderHook } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import { makeMutable } from 'react-native-reanimated';
import * as ui from './all';
import * as hooks from './hooks';
import { ThemeProvider } from './theme/ThemeProvider';

// Other programs use these exports with the props and arguments below. If a test or a type check fails here after a
// renaming, undo the renaming.

const noop = () => {};
const URL = 'https://mirvela.example/a.png';
const OPTIONS = [
  { label: 'one', value: 1 },
  { label: 'two', value: 2 },
];
const TAG = { label: 'one', value: 1, icon: 'Add' } as const;

function ScrollOffset() {
  return <Text>{ui.usePage().offsetY?.get()}</Text>;
}

type ConstantName = Uppercase<string> | 'CancelMode' | 'ErrorStateMode' | 'ImageLoadingType';

type Example = {
  /** Has all described props. */
  element: ReactElement;
  /** The visible text, or a part of it. */
  text?: string;
  /** Selects an element that the component must render. */
  selector?: string;
};

const COMPONENTS: Record<Exclude<keyof typeof ui, ConstantName>, Example> = {
  Accordion: {
    element: (
      <ui.Accordion
        sections={['a', 'b']}
        renderHeader={(section, index, isOpen) => <Text>{`${section}${index}${isOpen}`}</Text>}
        renderContent={(section, index, isOpen) => <Text>{`${section}${index}${isOpen}`}</Text>}
        onChangeIndexes={noop}
        mainContainerStyle={{}}
        containerStyle={{}}
        sectionContainerStyle={{}}
        expandMultiple
      />
    ),
    text: 'a0falseb1false',
  },
  Avatar: {
    element: (
      <ui.Avatar
        source={URL}
        isManAvatar
        onPress={noop}
        size={40}
        width={40}
        height={40}
        rounded
        isOnline
        style={{}}
        containerStyle={{}}
      />
    ),
    selector: `img[src="${URL}"]`,
  },
  Badge: {
    element: (
      <ui.Badge
        text="3"
        isCircle
        size={14}
        color="red"
        borderColor="red"
        textColor="white"
        style={{}}
        containerStyle={{}}
        textStyle={{}}
      />
    ),
    text: '3',
  },
  Button: {
    element: (
      <ui.Button
        type="outlined"
        size="small"
        fullWidth
        label="label"
        labelStyle={{}}
        style={{}}
        onPress={noop}
        loading={false}
        disabled={false}
        onPressInDisabled={false}
        disabledWithoutStyle={false}
        leftIcon={{ name: 'Add', color: 'red', size: 20, style: {} }}
        rightIcon={{ name: 'Star' }}
        leftNode={<Text>left</Text>}
        rightNode={<Text>right</Text>}
      />
    ),
    text: 'rightlabelleft',
    selector: '[role=button]',
  },
  Card: {
    element: (
      <ui.Card style={[{}]} onPress={noop} disabled isEmpty emptyText="empty">
        <Text>content</Text>
      </ui.Card>
    ),
    text: 'empty',
  },
  Carousel: {
    element: <ui.Carousel data={['a', 'b']} renderItem={({ item }) => <Text>{item}</Text>} itemWidth={300} />,
    text: 'ab',
  },
  Chart: { element: <ui.Chart length={28} progressPercent={50} unit="days" />, text: '28 days' },
  CheckBox: {
    element: <ui.CheckBox selected onSelect={noop} item={{ label: 'one' }} style={{}} />,
    text: 'one',
    selector: '[role=checkbox]',
  },
  Chips: {
    element: (
      <ui.Chips onPress={noop} icon={URL} label="one" isSelected disabled style={{}} titleStyle={{}} />
    ),
    text: 'one',
    selector: `img[src="${URL}"]`,
  },
  Divider: { element: <ui.Divider color="red" style={{}} vertical />, selector: '[style*="255, 0, 0"]' },
  Dots: { element: <ui.Dots size={4} />, selector: 'svg' },
  EmojiChip: {
    element: (
      <ui.EmojiChip
        count={3}
        emojiUnicode="U+1F600"
        onPress={noop}
        selected
        backgroundColor="white"
        textColor="red"
      />
    ),
    text: '3 😀',
  },
  Empty: { element: <ui.Empty size={100} />, selector: 'svg' },
  EmptyState: { element: <ui.EmptyState text="empty" size="small" />, text: 'empty' },
  ErrorState: {
    element: (
      <ui.ErrorState
        msg="message"
        mode={ui.ErrorStateMode.NoInternet}
        action={{ title: 'again', icon: 'Add', handler: noop }}
        style={{}}
      />
    ),
    text: 'messageagain',
  },
  HeaderBanner: {
    element: (
      <ui.HeaderBanner
        title="title"
        description="description"
        installBannerDescription="install"
        buttonLabel="open"
        bgColor="white"
        buttonColor="red"
        onAction={noop}
        onClose={noop}
        isInstallBanner
      />
    ),
    text: 'titleinstallopen',
  },
  Image: {
    element: (
      <ui.Image
        source={URL}
        errorSource={URL}
        loadingType={ui.ImageLoadingType.Image}
        loadingSource={`${URL}?loading`}
        loadingStyle={{}}
        style={{}}
        errorStyle={{}}
        backgroundColor="white"
        uriProps={{ color: 'red' }}
      />
    ),
    selector: `img[src="${URL}?loading"]`,
  },
  Input: {
    element: (
      <ui.Input
        label="name"
        required
        errorMessage="wrong"
        hasError
        disabled
        multiline
        mask="00"
        isInBottomSheet
        leftIcon={{ name: 'Add', color: 'red', size: 20 }}
        rightIcon={{ name: 'Star' }}
        iconStyle={{}}
        style={{}}
        inputStyle={{}}
        inputContainerStyle={{}}
        errorStyle={{}}
        onFocus={noop}
        onBlur={noop}
        onChangeText={(_text, _unmaskedText, _obfuscatedText) => {}}
        placeholder="hint"
      />
    ),
    text: 'name*wrong',
    selector: '[placeholder=hint]',
  },
  List: {
    element: (
      <ui.List
        data={['a', 'b']}
        renderItem={({ item, index, target }) => <Text>{`${item}${index}${target}`}</Text>}
        keyExtractor={(item, index) => item + index}
        onEndReached={noop}
        ListHeaderComponent={<Text>header</Text>}
        ListFooterComponent={() => <Text>footer</Text>}
        ListEmptyComponent={<Text>empty</Text>}
        showsVerticalScrollIndicator
        contentContainerStyle={{}}
        style={{}}
        onViewableItemsChanged={({ viewableItems, changed }) => [...viewableItems, ...changed]}
        viewabilityConfig={{ minimumViewTime: 2000 }}
        useWindowScroll
      />
    ),
    text: 'headerfooter',
    selector: '[role=list]',
  },
  NextChevron: { element: <ui.NextChevron size={6} />, selector: 'svg' },
  Notice: { element: <ui.Notice message="message" type="warning" icon="Add" style={{}} />, text: 'message' },
  NumberSelector: {
    element: (
      <ui.NumberSelector
        value={2}
        onChange={noop}
        onRemove={noop}
        removable
        min={1}
        max={3}
        canChange
        loading={false}
        disabled={false}
        size="large"
        style={{}}
      />
    ),
    text: '2',
  },
  OnlineBadge: { element: <ui.OnlineBadge top={1} right={1} left={1} isOnline />, selector: '[role=img]' },
  Page: {
    element: (
      <ui.Page
        header={<Text>header</Text>}
        isLoading
        loading={<Text>loading</Text>}
        isError
        errorMessage="error"
        isUnderConstruction={false}
        isScrollable
        hasHorizontalPadding
        centered
        style={{}}
        useAnimatedScroll
        onScroll={noop}
        onContentSizeChange={noop}
        onLayout={noop}
        scrollEventThrottle={16}
      />
    ),
    text: 'headerloading',
  },
  PartnerEmpty: { element: <ui.PartnerEmpty size={100} />, selector: 'svg' },
  PercentageBar: {
    element: <ui.PercentageBar percentage={40} fillColor="red" />,
    selector: '[style*="60%"]',
  },
  Price: {
    element: (
      <ui.Price
        value={120}
        discountedValue={90}
        discountPercent={25}
        showFree
        hasPriceRange
        priceRange={{ start: 1, stop: 5 }}
        hideCurrency
        currencySize={20}
        currencyColor="red"
        alignment="left"
        customTextStyle={{ text: {}, originalValue: {}, discountPercent: {}, value: {}, free: {} }}
        style={{}}
      />
    ),
    text: '120٪251 - 5',
  },
  ProgressBar: { element: <ui.ProgressBar percent={40} />, selector: '[role=progressbar]' },
  Radio: { element: <ui.Radio selected onPress={noop} color="red" />, selector: '[role=radio]' },
  RadioButton: {
    element: <ui.RadioButton selected onSelect={noop} item={{ label: 'one' }} style={{}} labelStyle={{}} />,
    text: 'one',
  },
  RadioGroup: {
    element: <ui.RadioGroup items={OPTIONS} selectedItem={{ value: 2 }} onSelect={noop} />,
    text: 'onetwo',
    selector: '[aria-checked=true]',
  },
  SearchInput: {
    element: (
      <ui.SearchInput
        ref={(input) => {
          input?.setValue(input.getValue());
          input?.onImmediateValueChange('text');
          input?.focus();
        }}
        placeholder="hint"
        size="small"
        onSearch={noop}
        onChangeText={noop}
        setIsSearching={noop}
        onSubmit={noop}
        onCancel={noop}
        cancelMode={ui.CancelMode.Never}
        showClearIcon={false}
        onPressContainer={noop}
        onPress={noop}
        autoFocus
        style={{}}
        containerStyle={{}}
        inputStyle={{}}
      />
    ),
    selector: '[value=text]',
  },
  SelectInput: {
    element: (
      <ui.SelectInput
        items={OPTIONS}
        label="label"
        value={2}
        onChange={noop}
        placeholder="hint"
        style={{}}
        containerStyle={{}}
        labelStyle={{}}
      />
    ),
    text: 'labeltwo',
  },
  Skeleton: { element: <ui.Skeleton style={{ width: 5 }} />, selector: '[style*="5px"]' },
  SkeletonContainer: {
    element: (
      <ui.SkeletonContainer backgroundColor="white" highlightColor="red" animation="pulse" speed={1000}>
        <Text>content</Text>
      </ui.SkeletonContainer>
    ),
    text: 'content',
  },
  Slider: {
    element: (
      <ui.Slider
        value={1}
        minimumValue={0}
        maximumValue={5}
        step={1}
        style={{}}
        thumbStyle={{}}
        trackStyle={{}}
        thumbTintColor="red"
        minimumTrackTintColor="red"
        maximumTrackTintColor="red"
        thumbTouchSize={{ width: 40, height: 40 }}
        onSlidingStart={noop}
        onValueChange={noop}
        onSlidingComplete={noop}
      />
    ),
    selector: '[type=range][value="1"]',
  },
  Spinner: { element: <ui.Spinner size={20} color="red" />, selector: '[role=progressbar]' },
  StatusBadge: {
    element: <ui.StatusBadge status="paid" backgroundColor="white" textColor="red" />,
    text: 'paid',
  },
  StatusBar: { element: <ui.StatusBar />, selector: 'meta[name=theme-color]' },
  StepProgress: {
    element: <ui.StepProgress stepNames={['one', 'two']} iconArray={['Add', 'Star']} width={300} />,
    text: 'onetwo',
  },
  Stepper: {
    element: (
      <ui.Stepper
        steps={[{ icon: 'Add', text: 'one', iconProps: { noFill: true } }]}
        currentStep={1}
        scrollOffsetThreshold={50}
        customOffsetY={makeMutable(0)}
        containerStyle={{}}
      />
    ),
    text: 'one',
  },
  Switch: { element: <ui.Switch options={OPTIONS} initial={1} onPress={noop} width={200} />, text: 'twoone' },
  TagSelector: {
    element: (
      <ui.TagSelector
        items={[TAG]}
        selectedItems={[TAG]}
        onSelect={noop}
        variant="outlined"
        isRTL
        rightAction={{ icon: 'Star', onPress: noop }}
        hasHorizontalPadding
        itemStyle={{}}
        style={{}}
      />
    ),
    text: 'one',
  },
  TimeProgress: {
    element: (
      <ui.TimeProgress
        ref={(bar) => {
          bar?.startAnimation(1000);
          bar?.cancelAnimation();
          bar?.width.set(40);
        }}
        duration={1000}
        onEnd={noop}
        style={{}}
      />
    ),
  },
  Timer: {
    element: (
      <ui.Timer ref={(timer) => timer?.start(Date().add(-1, 'minutes'))} onTimerFinished={noop} style={{}} />
    ),
    text: '00:00',
  },
  usePage: {
    element: (
      <ui.Page isScrollable>
        <ScrollOffset />
      </ui.Page>
    ),
    text: '0',
  },
  WheelPicker: {
    element: (
      <ui.WheelPicker
        dataItems={OPTIONS}
        selectedItem={OPTIONS[0]}
        onChange={noop}
        padding={3}
        itemHeight={40}
        labelSuffix="days"
        backgroundColor="white"
        style={{}}
      />
    ),
    text: 'one daystwo days',
  },
  ZoomableImage: {
    element: <ui.ZoomableImage imageUri={URL} imageStyle={{}} maxScale={3} />,
    selector: `img[src="${URL}"]`,
  },
};

test.each(Object.entries(COMPONENTS))('%s works with all described props', async (_, example) => {
  const { element, text = '', selector = '*' } = example;
  // Icons and drawings load asynchronously.
  const { container } = await act(async () =>
    render(element, {
      wrapper: ({ children }) => (
        <StateManagementProvider>
          <ThemeProvider>{children}</ThemeProvider>
        </StateManagementProvider>
      ),
    }),
  );
  expect(container.textContent).toContain(text);
  expect(document.querySelector(selector)).not.toBeNull();
});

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
    [{ city: 'b', online: 'true' }, {}, true],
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
          return { observe, disconnect: noop };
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

test.each(Object.entries(HOOKS))('%s works with all described arguments', async (_, [getResult, result]) => {
  jest.useFakeTimers();
  expect(await getResult()).toEqual(result);
});
