/*
 * Checks when a banner may change on the page. Each case renders the banner once per query
 * response, compares the picture shown, then fires the focus listeners by hand and compares again.
 * The navigation context is a small fake whose only task is to collect those listeners.
 */
import { LinkType } from '@mirvela/core';
import { type AdBanners, useAdBannerQuery } from '@mirvela/data/src/frame/banners';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react';
import type { ContextType } from 'react';
import { AdBanner } from './AdBanner';

jest.mock('@mirvela/data/src/frame/banners');

const createBanners = (name: string): AdBanners => ({
  home: { imageUrl: `https://pictures/${name}.png`, link: '/', linkType: LinkType.InApp },
});
const [first, second] = [createBanners('first'), createBanners('second')];

/**
 * Filled by the fake `addListener` and called by the test, which so plays the part of the
 * navigator.
 */
const listeners = new Set<() => void>();
const screenNavigation = {
  addListener(_event: 'focus', listener: () => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
} as unknown as ContextType<typeof NavigationContext>;

// Columns: title, inside a screen or not, one response per render, banner before focus, banner
// after focus. An empty name means that no banner is drawn.
test.each<[string, boolean, (AdBanners | undefined)[], string, string]>([
  ['in a screen, a banner that loads late appears at the next focus', true, [undefined, first], '', 'first'],
  ['in a screen, another banner appears at the next focus', true, [first, second], 'first', 'second'],
  [
    'without a screen, the first banner appears and stays',
    false,
    [undefined, first, second],
    'first',
    'first',
  ],
  ['without a screen, no banner appears after a response without one', false, [undefined, {}, first], '', ''],
])('%s', (_case, isInScreen, responses, bannerBeforeFocus, bannerAfterFocus) => {
  const getBannerName = () => screen.queryByRole('link')?.innerHTML.match(/first|second/)?.[0] ?? '';
  const createBanner = (data?: AdBanners) => {
    // Set before the element is rendered, so the coming render reads this response.
    jest.mocked(useAdBannerQuery).mockReturnValue({ data } as ReturnType<typeof useAdBannerQuery>);
    return (
      <ThemeProvider>
        <NavigationContext.Provider value={isInScreen ? screenNavigation : undefined}>
          <AdBanner selectBanner={({ home }) => home} borderRadius={0} style={{}} />
        </NavigationContext.Provider>
      </ThemeProvider>
    );
  };
  const { rerender } = render(createBanner(responses[0]));
  for (const response of responses.slice(1)) rerender(createBanner(response));
  expect(getBannerName()).toBe(bannerBeforeFocus);
  // The listeners run outside a React event, so `act` applies their updates before the last check.
  act(() => {
    for (const onFocus of listeners) onFocus();
  });
  expect(getBannerName()).toBe(bannerAfterFocus);
});
