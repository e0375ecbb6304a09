import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Image as Picture } from 'react-native';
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

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };
const themed = (children: ReactNode) => <ThemeContext value={light}>{children}</ThemeContext>;
const source = () => screen.UNSAFE_getByType(Picture).props.source;

test('a picture that fails gives way to another, and a new one starts anew', () => {
  const show = (name: string) => themed(<Image source={name} errorSource="instead.png" />);
  render(show('one.png'));
  fireEvent(screen.UNSAFE_getByType(Picture), 'error', {});
  expect(source()).toEqual({ uri: 'instead.png' });
  screen.rerender(show('two.png'));
  expect(source()).toEqual({ uri: 'two.png' });
});

test('an SVG file is drawn in one colour', async () => {
  const file = '<svg viewBox="0 0 9 9"><circle r="4" fill="#f00"/></svg>';
  const fetch = jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue({ ok: true, text: async () => file } as Response);
  render(themed(<Image source="icon.SVG" uriProps={{ color: 'violet' }} />));
  await waitFor(() => expect(screen.UNSAFE_getByType(Circle).props.fill).toBe('violet'));
  fetch.mockRestore();
});

test('the other pieces draw on a phone', async () => {
  render(
    themed(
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
