/*
 * Renders `Text` inside the theme and checks the two things it adds to a native text:
 * right-to-left marks in the content, and announcements for live regions. The marks come from the
 * Android variant of `addRtlMarks`, the announcements from the native `AnnouncedText`. The last
 * test reaches the same announcement call through a toast.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AccessibilityInfo, type TextProps } from 'react-native';
import { BottomSheetProvider } from '../overlay/hosts';
import { Toast } from '../toast/Toast';
import { Text } from './Text';
import { ThemeProvider } from './ThemeProvider';

const createText = (text: ReactNode, props?: TextProps) => (
  <ThemeProvider>
    <Text testID="text" {...props}>
      {text}
    </Text>
  </ThemeProvider>
);

/**
 * A nested element isn't a string, so `addRtlMarks` leaves its content alone and puts the mark in
 * front of it.
 */
const linkText = <Text key="link">https://mirvela.app/a</Text>;

// Each row holds the test name, the children, the expected content and optional props. In the
// second row, "2 بار IUD" gets no mark because digits are skipped and its first letter is Persian;
// only the third line starts with a Latin letter.
test.each<[string, ReactNode, string, TextProps?]>([
  ['marks a Persian line that starts with a Latin word', 'PCOS دارم، چه کنم؟', '\u200fPCOS دارم، چه کنم؟'],
  [
    'marks each later line that starts with a Latin word',
    'سلام\n2 بار IUD\nIUD دارم',
    'سلام\n2 بار IUD\n\u200fIUD دارم',
  ],
  ['marks a Latin first line that is followed by a Persian line', 'Hello\nسلام', '\u200fHello\nسلام'],
  [
    'marks a link that is followed by Persian words',
    [linkText, ' را ببین\nPCOS دارم'],
    '\u200fhttps://mirvela.app/a را ببین\n\u200fPCOS دارم',
  ],
  ['leaves a text that starts with a Persian word unchanged', 'من PCOS دارم', 'من PCOS دارم'],
  ['leaves an email address unchanged', 'sara@mirvela.app', 'sara@mirvela.app'],
  ['leaves a phone number unchanged', '+98 912 345 6789', '+98 912 345 6789'],
  [
    'leaves a text with left-to-right style unchanged',
    'A12 آ',
    'A12 آ',
    { style: { writingDirection: 'ltr' } },
  ],
  [
    'leaves selectable text unchanged, because the mark would be copied',
    'PCOS دارم',
    'PCOS دارم',
    { selectable: true },
  ],
])('right-to-left mark on Android: %s', (_, text, renderedText, props = {}) => {
  render(createText(text, props));
  expect(screen.getByTestId('text')).toHaveTextContent(renderedText);
});

describe('screen reader announcements on phones', () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const getAnnouncements = () => announce.mock.calls.map(([text]) => text);
  // The tests share one spy, so earlier calls must be cleared before each exact comparison.
  beforeEach(() => announce.mockClear());

  test('a live region announces each new text once', () => {
    const liveRegion = { 'aria-live': 'polite' } as const;
    render(createText('3', liveRegion));
    // The initial '3' counts as already announced because `aria-live` is set. The blank text is
    // silent but resets the remembered text, the repeated one doesn't run the effect again, and
    // the final '3' is new once more.
    for (const text of [' ', 'کوتاه است', 'کوتاه است', '3']) screen.rerender(createText(text, liveRegion));
    expect(getAnnouncements()).toEqual(['کوتاه است', '3']);
    expect(screen.getByTestId('text').props).not.toHaveProperty('accessibilityLiveRegion', 'polite');
  });

  test('an alert is announced when it appears', () => {
    // Without `aria-live` the remembered text starts empty, so even the first text differs from
    // it.
    render(createText('نشد', { role: 'alert' }));
    expect(getAnnouncements()).toEqual(['نشد']);
  });

  test('a message with nested texts is announced as a whole', () => {
    // The mark is added to the children before `AnnouncedText` reads them, so it is part of the
    // announced string.
    render(createText(['PCOS ', <Text key="day">۳ روز</Text>, ' دیگر'], { role: 'status' }));
    expect(getAnnouncements()).toEqual(['\u200fPCOS ۳ روز دیگر']);
  });

  test('a toast is announced with its text, without an extra label', () => {
    render(
      <ThemeProvider>
        <BottomSheetProvider>
          <Toast.Provider />
        </BottomSheetProvider>
      </ThemeProvider>,
    );
    // `act` lets the update and its effects finish before the calls are read.
    act(() => Toast.show({ text: 'کپی شد' }));
    expect(getAnnouncements()).toEqual(['کپی شد']);
    expect(screen.queryByLabelText('پیام')).toBeNull();
  });
});
