import { restoreSmoothScrollTo } from './scrollElement';

test('a patched element scrolls smoothly, also after React Native Web has replaced `scrollTo` again', () => {
  const scroll = jest.fn();
  const reactNativeScrollTo = jest.fn();
  const element = { scroll, scrollTo: reactNativeScrollTo } as unknown as HTMLElement;
  const options = { top: 100, behavior: 'smooth' } as const;
  restoreSmoothScrollTo(element);
  restoreSmoothScrollTo(element);
  element.scrollTo(options);
  element.scrollTo = reactNativeScrollTo;
  restoreSmoothScrollTo(element);
  element.scrollTo(options);
  expect(scroll.mock.calls).toEqual([[options], [options]]);
  expect(reactNativeScrollTo).not.toHaveBeenCalled();
});
