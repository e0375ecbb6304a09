/*
 * Renders the components exported by `all` with the props that other programs pass, and looks for
 * expected pieces in the resulting HTML. `COMPONENTS` serves two checks: its type lets the
 * compiler compare names and props with the real exports, and `ROWS` turns its entries into one
 * test each. Each component is rendered inside the store and theme providers. A renamed prop
 * therefore fails the type check, while a prop that no longer has its effect can fail the test.
 */
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { Date } from '@mirvela/date';
import { act, render } from '@testing-library/react';
import type { ComponentProps, ComponentType, JSXElementConstructor } from 'react';
import { Text } from 'react-native';
import { makeMutable } from 'react-native-reanimated';
import * as ui from './all';
import { ThemeProvider } from './theme/ThemeProvider';

// Other programs pass these props. If a test or a type check fails here after a renaming, undo the renaming.

const doNothing = () => {};
/**
 * Hides the global `URL` class in this file, just as the imported `Date` hides the built-in one.
 * The `Image` entry adds `?loading` to it for the loading picture, so that the expected `src`
 * can't be matched by `source` or `errorSource`.
 */
const URL = 'https://mirvela.example/a.png';
/**
 * Shared by several entries. `RadioGroup` and `SelectInput` select the value 2, which belongs to
 * the label "two".
 */
const OPTIONS = [
  { label: 'one', value: 1 },
  { label: 'two', value: 2 },
];
/**
 * The object is declared apart from the prop that uses it, so without `as const` TypeScript would
 * widen `icon` from the literal 'Add' to `string`.
 */
const TAG = { label: 'one', value: 1, icon: 'Add' } as const;

/**
 * Covers `usePage`, which is a hook and so has no entry in the table. The `Page` entry renders
 * this as its child and expects "offset 0"; if the page provided no `offsetY`, the text would be
 * "offset undefined" and the test would fail.
 */
function ScrollOffset() {
  return <Text>{`offset ${ui.usePage().offsetY?.get()}`}</Text>;
}

// biome-ignore lint/suspicious/noExplicitAny: the type of any component
type AnyComponent = JSXElementConstructor<any>;

/**
 * Names of exports that can't be rendered. `Uppercase<string>` matches names without lower-case
 * letters, such as `PAGE` or `MAN_AVATAR`; the other three are in mixed case and must be listed
 * one by one. A new constant in mixed case has to be added here, or the table demands an entry for
 * it.
 */
type ConstantName = Uppercase<string> | 'CancelMode' | 'ErrorStateMode' | 'ImageLoadingType';

/** For each component, all its described props, and parts of the HTML that it must then render. */
type ComponentTable = {
  /**
   * Requires one entry for each remaining export, so a new component without an entry fails the
   * type check, and so does an entry whose component was removed or renamed. An export that isn't
   * a component gets `never` as its props, which no value can satisfy. An optional prop that is
   * left out causes no type error, so new optional props must be added to the entries by hand.
   */
  [Name in Exclude<keyof typeof ui, ConstantName | 'usePage'>]: [
    props: (typeof ui)[Name] extends AnyComponent ? ComponentProps<(typeof ui)[Name]> & object : never,
    ...expectedContents: string[],
  ];
};

/**
 * In each entry the props come first, then the pieces of HTML to look for. The pieces are written
 * as they appear in the page, not as they were passed: the color red of `Divider` is found as
 * "255, 0, 0", and the width 5 of `Skeleton` as "5px". An entry without pieces, such as
 * `TimeProgress`, only checks that rendering doesn't throw.
 */
const COMPONENTS: ComponentTable = {
  Accordion: [
    {
      sections: ['a', 'b'],
      // Joins the three arguments into one text, so that a single piece checks them all: section
      // "a" at index 0, still closed, gives "a0false".
      renderHeader: (section, index, isOpen) => <Text>{`${section}${index}${isOpen}`}</Text>,
      renderContent: (section, index, isOpen) => <Text>{`${section}${index}${isOpen}`}</Text>,
      onChangeIndexes: doNothing,
      mainContainerStyle: {},
      containerStyle: {},
      sectionContainerStyle: {},
      expandMultiple: true,
    },
    'a0false',
    'b1false',
  ],
  Avatar: [
    {
      source: URL,
      isManAvatar: true,
      onPress: doNothing,
      size: 40,
      width: 40,
      height: 40,
      rounded: true,
      isOnline: true,
      style: {},
      containerStyle: {},
    },
    `src="${URL}"`,
  ],
  Badge: [
    {
      text: '3',
      isCircle: true,
      size: 14,
      color: 'red',
      borderColor: 'red',
      textColor: 'white',
      style: {},
      containerStyle: {},
      textStyle: {},
    },
    '3',
  ],
  Button: [
    {
      type: 'outlined',
      size: 'small',
      fullWidth: true,
      label: 'label',
      labelStyle: {},
      style: {},
      onPress: doNothing,
      loading: false,
      disabled: false,
      onPressInDisabled: false,
      disabledWithoutStyle: false,
      leftIcon: { name: 'Add', color: 'red', size: 20, style: {} },
      rightIcon: { name: 'Star' },
      leftNode: <Text>left</Text>,
      rightNode: <Text>right</Text>,
    },
    'right',
    'label',
    'left',
    'role="button"',
  ],
  Card: [
    {
      style: [{}],
      onPress: doNothing,
      disabled: true,
      isEmpty: true,
      emptyText: 'empty',
      children: <Text>content</Text>,
    },
    'empty',
  ],
  Carousel: [
    { data: ['a', 'b'], renderItem: ({ item }) => <Text>{String(item)}</Text>, itemWidth: 300 },
    'ab',
  ],
  Chart: [{ length: 28, progressPercent: 50, unit: 'days' }, '28 days'],
  CheckBox: [
    { selected: true, onSelect: doNothing, item: { label: 'one' }, style: {} },
    'one',
    'role="checkbox"',
  ],
  Chips: [
    {
      onPress: doNothing,
      icon: URL,
      label: 'one',
      isSelected: true,
      disabled: true,
      style: {},
      titleStyle: {},
    },
    'one',
    `src="${URL}"`,
  ],
  Divider: [{ color: 'red', style: {}, vertical: true }, '255, 0, 0'],
  Dots: [{ size: 4 }, '<svg'],
  EmojiChip: [
    {
      count: 3,
      emojiUnicode: 'U+1F600',
      onPress: doNothing,
      selected: true,
      backgroundColor: 'white',
      textColor: 'red',
    },
    '3 ',
    '😀',
  ],
  Empty: [{ size: 100 }, '<svg'],
  EmptyState: [{ text: 'empty', size: 'small' }, 'empty'],
  ErrorState: [
    {
      msg: 'message',
      mode: ui.ErrorStateMode.NoInternet,
      action: { title: 'again', icon: 'Add', handler: doNothing },
      style: {},
    },
    'message',
    'again',
  ],
  HeaderBanner: [
    {
      title: 'title',
      description: 'description',
      installBannerDescription: 'install',
      buttonLabel: 'open',
      bgColor: 'white',
      buttonColor: 'red',
      onAction: doNothing,
      onClose: doNothing,
      isInstallBanner: true,
    },
    'title',
    'install',
    'open',
  ],
  Image: [
    {
      source: URL,
      errorSource: URL,
      loadingType: ui.ImageLoadingType.Image,
      loadingSource: `${URL}?loading`,
      loadingStyle: {},
      style: {},
      errorStyle: {},
      backgroundColor: 'white',
      uriProps: { color: 'red' },
    },
    `src="${URL}?loading"`,
  ],
  Input: [
    {
      label: 'name',
      required: true,
      errorMessage: 'wrong',
      hasError: true,
      disabled: true,
      multiline: true,
      mask: '00',
      isInBottomSheet: true,
      leftIcon: { name: 'Add', color: 'red', size: 20 },
      rightIcon: { name: 'Star' },
      iconStyle: {},
      style: {},
      inputStyle: {},
      inputContainerStyle: {},
      errorStyle: {},
      onFocus: doNothing,
      onBlur: doNothing,
      // Names all three parameters so that the type check fails if the component passes fewer.
      // `doNothing` takes none and would fit any number of arguments.
      onChangeText: (_text, _unmaskedText, _obfuscatedText) => {},
      placeholder: 'hint',
    },
    'name',
    '*',
    'wrong',
    'placeholder="hint"',
  ],
  List: [
    {
      data: ['a', 'b'],
      // Reads `target` besides `item` and `index`, so that removing any of the three from the
      // argument's type fails the type check.
      renderItem: ({ item, index, target }) => <Text>{`${item}${index}${target}`}</Text>,
      // Gives the keys "a0" and "b1".
      keyExtractor: (item, index) => `${item}${index}`,
      onEndReached: doNothing,
      ListHeaderComponent: <Text>header</Text>,
      // Passed as a function, while the header and the empty state are elements, so that the type
      // check covers both forms.
      ListFooterComponent: () => <Text>footer</Text>,
      ListEmptyComponent: <Text>empty</Text>,
      showsVerticalScrollIndicator: true,
      contentContainerStyle: {},
      style: {},
      // Uses both arrays, so that the type check notices if one of them disappears from the event.
      onViewableItemsChanged: ({ viewableItems, changed }) => [...viewableItems, ...changed],
      viewabilityConfig: { minimumViewTime: 2000 },
      useWindowScroll: true,
    },
    'header',
    'footer',
    'role="list"',
  ],
  NextChevron: [{ size: 6 }, '<svg'],
  Notice: [{ message: 'message', type: 'warning', icon: 'Add', style: {} }, 'message'],
  NumberSelector: [
    {
      value: 2,
      onChange: doNothing,
      onRemove: doNothing,
      removable: true,
      min: 1,
      max: 3,
      canChange: true,
      loading: false,
      disabled: false,
      size: 'large',
      style: {},
    },
    '2',
  ],
  OnlineBadge: [{ top: 1, right: 1, left: 1, isOnline: true }, 'role="img"'],
  Page: [
    {
      header: <Text>header</Text>,
      isLoading: false,
      loading: <Text>loading</Text>,
      isError: false,
      errorMessage: 'error',
      isUnderConstruction: false,
      isScrollable: true,
      hasHorizontalPadding: true,
      centered: true,
      style: {},
      useAnimatedScroll: true,
      onScroll: doNothing,
      onContentSizeChange: doNothing,
      onLayout: doNothing,
      scrollEventThrottle: 16,
      children: <ScrollOffset />,
    },
    'header',
    'offset 0',
  ],
  PartnerEmpty: [{ size: 100 }, '<svg'],
  PercentageBar: [{ percentage: 40, fillColor: 'red' }, '60%'],
  Price: [
    {
      value: 120,
      discountedValue: 90,
      discountPercent: 25,
      showFree: true,
      hasPriceRange: true,
      priceRange: { start: 1, stop: 5 },
      hideCurrency: true,
      currencySize: 20,
      currencyColor: 'red',
      alignment: 'left',
      customTextStyle: { text: {}, originalValue: {}, discountPercent: {}, value: {}, free: {} },
      style: {},
    },
    '120',
    '٪25',
    '1 - 5',
  ],
  ProgressBar: [{ percent: 40 }, 'role="progressbar"'],
  Radio: [{ selected: true, onPress: doNothing, color: 'red' }, 'role="radio"'],
  RadioButton: [
    { selected: true, onSelect: doNothing, item: { label: 'one' }, style: {}, labelStyle: {} },
    'one',
  ],
  RadioGroup: [
    { items: OPTIONS, selectedItem: { value: 2 }, onSelect: doNothing },
    'one',
    'two',
    'aria-checked="true"',
  ],
  SearchInput: [
    {
      // React calls this with the input's handle after mounting and with null when it unmounts,
      // hence the `?.` in each line.
      ref: (input) => {
        // Writes the current value back, which calls both methods without changing the text.
        input?.setValue(input.getValue());
        // No prop of this entry passes a text, so the expected `value="text"` depends on this
        // call.
        input?.onImmediateValueChange('text');
        input?.focus();
      },
      placeholder: 'hint',
      size: 'small',
      onSearch: doNothing,
      onChangeText: doNothing,
      setIsSearching: doNothing,
      onSubmit: doNothing,
      onCancel: doNothing,
      cancelMode: ui.CancelMode.Never,
      showClearIcon: false,
      onPressContainer: doNothing,
      onPress: doNothing,
      autoFocus: true,
      style: {},
      containerStyle: {},
      inputStyle: {},
    },
    'value="text"',
  ],
  SelectInput: [
    {
      items: OPTIONS,
      label: 'label',
      value: 2,
      onChange: doNothing,
      placeholder: 'hint',
      style: {},
      containerStyle: {},
      labelStyle: {},
    },
    'label',
    'two',
  ],
  Skeleton: [{ style: { width: 5 } }, '5px'],
  SkeletonContainer: [
    {
      backgroundColor: 'white',
      highlightColor: 'red',
      animation: 'pulse',
      speed: 1000,
      children: <Text>content</Text>,
    },
    'content',
  ],
  Slider: [
    {
      value: 1,
      minimumValue: 0,
      maximumValue: 5,
      step: 1,
      style: {},
      thumbStyle: {},
      trackStyle: {},
      thumbTintColor: 'red',
      minimumTrackTintColor: 'red',
      maximumTrackTintColor: 'red',
      thumbTouchSize: { width: 40, height: 40 },
      onSlidingStart: doNothing,
      onValueChange: doNothing,
      onSlidingComplete: doNothing,
    },
    'type="range"',
  ],
  Spinner: [{ size: 20, color: 'red' }, 'role="progressbar"'],
  StatusBadge: [{ status: 'paid', backgroundColor: 'white', textColor: 'red' }, 'paid'],
  StatusBar: [{}, 'theme-color'],
  StepProgress: [{ stepNames: ['one', 'two'], iconArray: ['Add', 'Star'], width: 300 }, 'one', 'two'],
  Stepper: [
    {
      steps: [{ icon: 'Add', text: 'one', iconProps: { noFill: true } }],
      currentStep: 1,
      scrollOffsetThreshold: 50,
      customOffsetY: makeMutable(0),
      containerStyle: {},
    },
    'one',
  ],
  Switch: [{ options: OPTIONS, initial: 1, onPress: doNothing, width: 200 }, 'one', 'two'],
  TagSelector: [
    {
      items: [TAG],
      selectedItems: [TAG],
      onSelect: doNothing,
      variant: 'outlined',
      isRTL: true,
      rightAction: { icon: 'Star', onPress: doNothing },
      hasHorizontalPadding: true,
      itemStyle: {},
      style: {},
    },
    'one',
  ],
  TimeProgress: [
    {
      ref: (bar) => {
        // Starts and cancels the animation at once, then sets the width directly. The entry
        // expects no HTML, so these calls only check that the handle still has the three members
        // and that using them doesn't throw.
        bar?.startAnimation(1000);
        bar?.cancelAnimation();
        bar?.width.set(40);
      },
      duration: 1000,
      onEnd: doNothing,
      style: {},
    },
  ],
  Timer: [
    { ref: (timer) => timer?.start(Date().add(-1, 'minutes')), onTimerFinished: doNothing, style: {} },
    '00:00',
  ],
  WheelPicker: [
    {
      dataItems: OPTIONS,
      selectedItem: OPTIONS[0],
      onChange: doNothing,
      padding: 3,
      itemHeight: 40,
      labelSuffix: 'days',
      backgroundColor: 'white',
      style: {},
    },
    'one days',
    'two days',
  ],
  ZoomableImage: [{ imageUri: URL, imageStyle: {}, maxScale: 3 }, `src="${URL}"`],
};

/**
 * `Object.entries` pairs each name with its entry. The type argument replaces the separate prop
 * types with one common shape, because a single test function handles all rows; the exact props
 * were already checked where the table is declared.
 */
const ROWS = Object.entries<[props: object, ...expectedContents: string[]]>(COMPONENTS);

// Jest passes the name and the entry as two arguments and puts the name in place of `%s`. With a
// test for each row, one broken component doesn't hide the results of the others.
test.each(ROWS)('%s renders its props', async (name, [props, ...expectedContents]) => {
  // biome-ignore lint/performance/noDynamicNamespaceImportAccess: bundle size doesn't matter in tests
  const Component = ui[name as keyof ComponentTable] as ComponentType;
  // Icons and drawings load asynchronously.
  await act(async () =>
    render(
      <StateManagementProvider>
        <ThemeProvider>
          <Component {...props} />
        </ThemeProvider>
      </StateManagementProvider>,
    ),
  );
  // Reads the whole document and not just the container of the rendered component, because a piece
  // may stand elsewhere: `theme-color`, expected from `StatusBar`, is the name of a `meta` tag,
  // which belongs in the head. Attributes are part of this text, so pieces such as `role="list"`
  // can be found too.
  const html = document.documentElement.innerHTML;
  // Comparing the missing pieces with an empty list makes a failure name them: if "title" is found
  // but "open" isn't, the message shows "open".
  expect(expectedContents.filter((content) => !html.includes(content))).toEqual([]);
});
