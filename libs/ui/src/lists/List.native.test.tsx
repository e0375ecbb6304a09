import { fireEvent, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { List } from './List';
import { type ListHandle, type ListProps, STICK_TO_BOTTOM } from './listProps';

const mockList = jest.fn();
const mockHandle = { scrollToIndex: jest.fn(), scrollToEnd: jest.fn(), scrollToOffset: jest.fn() };
jest.mock('@shopify/flash-list', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  const { View } = jest.requireActual('react-native');
  return {
    FlashList({ ref, ...props }: { ref: unknown }) {
      mockList(props);
      useImperativeHandle(ref, () => mockHandle);
      return <View testID="list" {...props} />;
    },
  };
});

const show = (props: Partial<ListProps<string>> = {}) => (
  <List
    data={['a', 'b']}
    keyExtractor={(item) => item}
    renderItem={({ item }) => <Text>{item}</Text>}
    {...props}
  />
);

test('a row is gone to by its key, and one that is missing nowhere', () => {
  const ref = createRef<ListHandle>();
  render(show({ ref }));
  ref.current?.scrollToKey({ key: 'b', viewOffset: -20, animated: true });
  ref.current?.scrollToKey({ key: 'c' });
  expect(mockHandle.scrollToIndex.mock.calls).toEqual([[{ index: 1, viewOffset: -20, animated: true }]]);
});

test('a list in a longer page is that page, and as wide', () => {
  render(show({ useWindowScroll: true, maintainVisibleContentPosition: STICK_TO_BOTTOM }));
  const props = mockList.mock.lastCall?.[0];
  expect(props).not.toHaveProperty('useWindowScroll');
  expect(props.maintainVisibleContentPosition).toMatchObject(STICK_TO_BOTTOM);
  expect(props.style).toContainEqual({ width: '100%' });
});

test('a new pull asks again for a page that did not come', () => {
  const onEndReached = jest.fn();
  const onStartReached = jest.fn();
  const view = render(show({ onEndReached, onStartReached }));
  const drag = (from: number, to: number) => {
    const at = (y: number) => ({
      nativeEvent: {
        contentOffset: { y },
        contentSize: { height: 2000 },
        layoutMeasurement: { height: 600 },
      },
    });
    const list = view.getByTestId('list');
    fireEvent(list, 'scrollBeginDrag', at(from));
    if (to === 1400 && from < 1100) fireEvent(list, 'endReached');
    fireEvent(list, 'scrollEndDrag', at(to));
  };
  drag(600, 1400);
  expect(onEndReached).toHaveBeenCalledTimes(1);
  drag(1400, 1400);
  expect(onEndReached).toHaveBeenCalledTimes(2);
  drag(1400, 1300);
  // Its rows have come.
  view.rerender(show({ data: ['a', 'b', 'c'], onEndReached, onStartReached }));
  drag(1400, 1400);
  expect(onEndReached).toHaveBeenCalledTimes(2);
  expect(onStartReached).not.toHaveBeenCalled();
});
