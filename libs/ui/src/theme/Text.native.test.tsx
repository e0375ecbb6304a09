import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AccessibilityInfo, type TextProps } from 'react-native';
import { BottomSheetProvider } from '../overlay/hosts';
import { Toast } from '../toast/Toast';
import { Text } from './Text';
import { ThemeProvider } from './ThemeProvider';

const show = (text: ReactNode, props?: TextProps) => (
  <ThemeProvider>
    <Text testID="text" {...props}>
      {text}
    </Text>
  </ThemeProvider>
);

const link = <Text key="link">https://mirvela.app/a</Text>;

test.each<[string, ReactNode, string, TextProps?]>([
  ['a Persian line that begins with a Latin word', 'PCOS دارم، چه کنم؟', '\u200fPCOS دارم، چه کنم؟'],
  ['each of its lines', 'سلام\n2 بار IUD\nIUD دارم', 'سلام\n2 بار IUD\n\u200fIUD دارم'],
  ['the first line of a longer text', 'Hello\nسلام', '\u200fHello\nسلام'],
  [
    'a link before Persian words',
    [link, ' را ببین\nPCOS دارم'],
    '\u200fhttps://mirvela.app/a را ببین\n\u200fPCOS دارم',
  ],
  ['a Persian text', 'من PCOS دارم', 'من PCOS دارم'],
  ['an address', 'sara@mirvela.app', 'sara@mirvela.app'],
  ['a phone number', '+98 912 345 6789', '+98 912 345 6789'],
  ['what runs from the left on purpose', 'A12 آ', 'A12 آ', { style: { writingDirection: 'ltr' } }],
  ['what can be selected and copied', 'PCOS دارم', 'PCOS دارم', { selectable: true }],
])('Android is told how to put together %s', (_, text, drawn, props = {}) => {
  render(show(text, props));
  expect(screen.getByTestId('text')).toHaveTextContent(drawn);
});

describe('phones say each message once', () => {
  const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const said = () => say.mock.calls.map(([text]) => text);
  beforeEach(() => say.mockClear());

  test('a field tells of a new complaint, and no region does so too', () => {
    const line = { 'aria-live': 'polite' } as const;
    render(show('3', line));
    for (const text of [' ', 'کوتاه است', 'کوتاه است', '3']) screen.rerender(show(text, line));
    expect(said()).toEqual(['کوتاه است', '3']);
    expect(screen.getByTestId('text').props).not.toHaveProperty('accessibilityLiveRegion', 'polite');
  });

  test('a failure is told as soon as it shows', () => {
    render(show('نشد', { role: 'alert' }));
    expect(said()).toEqual(['نشد']);
  });

  test('a message of several parts is told whole, also when it begins with a Latin word', () => {
    render(show(['PCOS ', <Text key="day">۳ روز</Text>, ' دیگر'], { role: 'status' }));
    expect(said()).toEqual(['\u200fPCOS ۳ روز دیگر']);
  });

  test('a message over the app is told in its own words', () => {
    render(
      <ThemeProvider>
        <BottomSheetProvider>
          <Toast.Provider />
        </BottomSheetProvider>
      </ThemeProvider>,
    );
    act(() => Toast.show({ text: 'کپی شد' }));
    expect(said()).toEqual(['کپی شد']);
    expect(screen.queryByLabelText('پیام')).toBeNull();
  });
});
