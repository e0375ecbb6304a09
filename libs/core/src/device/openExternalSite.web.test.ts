import { cancelOpeningExternalSite, openExternalSite } from './openExternalSite';

/** False simulates Safari, which blocks all loading while a navigation is pending. */
let canLoadImages = true;

beforeEach(() => {
  jest.useFakeTimers();
  // jsdom logs an error because it can't navigate to another site.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(HTMLImageElement.prototype, 'src', 'set').mockImplementation(function simulateImageLoading(
    this: HTMLImageElement,
  ) {
    this.dispatchEvent(new Event(canLoadImages ? 'load' : 'error'));
  });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const openBank = async () => {
  const onReturn = jest.fn();
  expect(await openExternalSite('https://bank.example/pay', onReturn)).toBe(true);
  return onReturn;
};
const advanceSeconds = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
const showPage = () => document.dispatchEvent(new Event('visibilitychange'));

test('a navigation without any event counts as cancelled after 30 seconds, and can still be stopped', async () => {
  const stop = jest.spyOn(window, 'stop').mockImplementation(() => undefined);
  cancelOpeningExternalSite();
  const onReturn = await openBank();
  advanceSeconds(20);
  expect(onReturn).not.toHaveBeenCalled();
  advanceSeconds(20);
  showPage();
  expect(onReturn).toHaveBeenCalledTimes(1);
  expect(stop).not.toHaveBeenCalled();
  cancelOpeningExternalSite();
  cancelOpeningExternalSite();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('after a navigateerror event, onReturn is called and the navigation can still be stopped', async () => {
  const stop = jest.spyOn(window, 'stop').mockImplementation(() => undefined);
  const navigation = Object.assign(window, { navigation: new EventTarget() }).navigation;
  const onReturn = await openBank();
  navigation.dispatchEvent(new Event('navigateerror'));
  expect(onReturn).toHaveBeenCalledTimes(1);
  cancelOpeningExternalSite();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('onReturn is not called while the page is hidden', async () => {
  const visibility = jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const onReturn = await openBank();
  advanceSeconds(90);
  expect(onReturn).not.toHaveBeenCalled();
  visibility.mockReturnValue('visible');
  showPage();
  expect(onReturn).toHaveBeenCalledTimes(1);
});

test('in Safari, onReturn is not called until images can be loaded again', async () => {
  canLoadImages = false;
  const onReturn = await openBank();
  advanceSeconds(90);
  showPage();
  expect(onReturn).not.toHaveBeenCalled();
  canLoadImages = true;
  advanceSeconds(1);
  expect(onReturn).toHaveBeenCalledTimes(1);
});
