import { fireEvent, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { List } from './List';
import { type ListHandle, type ListProps, STICK_TO_BOTTOM } from './listProps';

const mockFlashList = jest.fn();
const mockFlashListHandle = { scrollToIndex: jest.fn(), scrollToEnd: jest.fn(), scrollToOffset: jest.fn() };
jest.mock('@shopify/flash-list', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  return {
    FlashList({ ref, ...props }: { ref: unknown }) {
      mockFlashList(props);
      useImperativeHandle(ref, () => mockFlashListHandle);
      return <View testID="list" {...props} />;
    },
  };
});

const createList = (props: Partial<ListProps<string>> = {}) => (
  <List
    data={['a', 'b']}
    keyExtractor={(item) => item}
    renderItem={({ item }) => <Text>{item}</Text>}
    {...props}
  />
);

test('scrollToKey scrolls to the row with this key, and does nothing if there is no such row', () => {
  const ref = createRef<ListHandle>();
  render(createList({ ref }));
  ref.current?.scrollToKey({ key: 'b', viewOffset: -20, animated: true });
  ref.current?.scrollToKey({ key: 'c' });
  expect(mockFlashListHandle.scrollToIndex.mock.calls).toEqual([
    [{ index: 1, viewOffset: -20, animated: true }],
  ]);
});

test('the list is as wide as its page and ignores useWindowScroll, which only browsers support', () => {
  render(createList({ useWindowScroll: true, maintainVisibleContentPosition: STICK_TO_BOTTOM }));
  const props = mockFlashList.mock.lastCall?.[0];
  expect(props).not.toHaveProperty('useWindowScroll');
  expect(props.maintainVisibleContentPosition).toMatchObject(STICK_TO_BOTTOM);
  expect(props.style).toContainEqual({ width: '100%' });
});

test('dragging to the end again requests a page again if it has not arrived', () => {
  const onEndReached = jest.fn();
  const onStartReached = jest.fn();
  const view = render(createList({ onEndReached, onStartReached }));
  const dragFromTo = (startY: number, endY: number) => {
    const createScrollEvent = (y: number) => ({
      nativeEvent: {
        contentOffset: { y },
        contentSize: { height: 2000 },
        layoutMeasurement: { height: 600 },
      },
    });
    const list = view.getByTestId('list');
    fireEvent(list, 'scrollBeginDrag', createScrollEvent(startY));
    // FlashList calls `onEndReached` only when the end comes near, and not while the list stays there.
    if (endY === 1400 && startY < 1100) fireEvent(list, 'endReached');
    fireEvent(list, 'scrollEndDrag', createScrollEvent(endY));
  };
  dragFromTo(600, 1400);
  expect(onEndReached).toHaveBeenCalledTimes(1);
  dragFromTo(1400, 1400);
  expect(onEndReached).toHaveBeenCalledTimes(2);
  dragFromTo(1400, 1300);
  // The page has arrived, so another drag must not request it again.
  view.rerender(createList({ data: ['a', 'b', 'c'], onEndReached, onStartReached }));
  dragFromTo(1400, 1400);
  expect(onEndReached).toHaveBeenCalledTimes(2);
  expect(onStartReached).not.toHaveBeenCalled();
});
