import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Image as NativeImage } from 'react-native';
import { Circle } from 'react-native-svg';
import { List } from '../lists/List';
import { Theme, ThemePreference } from '../theme/preference';
import { Text } from '../theme/Text';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { Price } from '../values/Price';
import { AdaptiveText } from './AdaptiveText';
import { Carousel } from './Carousel';
import { Image } from './Image';
import { ZoomableImage } from './ZoomableImage';

const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};
const withTheme = (children: ReactNode) => <ThemeContext value={lightTheme}>{children}</ThemeContext>;
const getImageSource = () => screen.UNSAFE_getByType(NativeImage).props.source;

test('errorSource replaces an image that fails to load, until the source changes', () => {
  const onError = jest.fn();
  const createImage = (url: string) =>
    withTheme(<Image source={url} errorSource="instead.png" onError={onError} />);
  render(createImage('one.png'));
  fireEvent(screen.UNSAFE_getByType(NativeImage), 'error', {});
  expect(onError).toHaveBeenCalledTimes(1);
  expect(getImageSource()).toEqual({ uri: 'instead.png' });
  screen.rerender(createImage('two.png'));
  expect(getImageSource()).toEqual({ uri: 'two.png' });
});

test('uriProps.color replaces the colours of an SVG file, which disappears when the source changes', async () => {
  const svgText = '<svg viewBox="0 0 9 9"><circle r="4" fill="#f00"/></svg>';
  const fetch = jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue({ ok: true, text: async () => svgText } as Response);
  const createImage = (url: string) => withTheme(<Image source={url} uriProps={{ color: 'violet' }} />);
  render(createImage('icon.SVG'));
  await waitFor(() => expect(screen.UNSAFE_getByType(Circle).props.fill).toBe('violet'));
  // Lists on phones reuse a row for another item, whose file may still be loading.
  fetch.mockReturnValue(new Promise(() => {}));
  screen.rerender(createImage('other.svg'));
  expect(screen.UNSAFE_queryByType(Circle)).toBeNull();
  fetch.mockRestore();
});

test('price, text, carousel, zoomable image and list render on phones', async () => {
  render(
    withTheme(
      <>
        <Price value={120_000} discountedValue={90_000} />
        <AdaptiveText as="h2">عنوان</AdaptiveText>
        <Carousel data={['یک', 'دو']} itemWidth={300} renderItem={({ item }) => <Text>{item}</Text>} />
        <ZoomableImage imageUri="large.png" />
        <List
          data={['ردیف']}
          renderItem={({ item }) => <Text>{item}</Text>}
          ListEmptyComponent={<Text>خالی</Text>}
        />
      </>,
    ),
  );
  await act(async () => {});
  expect(screen.getByLabelText('قیمت قبلی 120,000 تومان، 25 درصد تخفیف، 90,000 تومان')).toBeVisible();
  for (const text of ['عنوان', 'یک', 'دو']) expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.queryByText('خالی')).toBeNull();
});
