import { cancelPendingSite, openExternalSite } from './openExternalSite';

/** Safari loads nothing while another site is on its way. */
let loads = true;

beforeEach(() => {
  jest.useFakeTimers();
  // This page can't be left.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(HTMLImageElement.prototype, 'src', 'set').mockImplementation(function load(
    this: HTMLImageElement,
  ) {
    this.dispatchEvent(new Event(loads ? 'load' : 'error'));
  });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const leave = async () => {
  const onReturn = jest.fn();
  expect(await openExternalSite('https://bank.example/pay', onReturn)).toBe(true);
  return onReturn;
};
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));

test('a way that is broken off without a word ends after a while, and a slow site may still come', async () => {
  const stop = jest.spyOn(window, 'stop').mockImplementation(() => undefined);
  cancelPendingSite();
  const onReturn = await leave();
  pass(20);
  expect(onReturn).not.toHaveBeenCalled();
  pass(20);
  comeBack();
  expect(onReturn).toHaveBeenCalledTimes(1);
  expect(stop).not.toHaveBeenCalled();
  cancelPendingSite();
  cancelPendingSite();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('a way may seem broken off when a sheet has opened, and the site still comes', async () => {
  const stop = jest.spyOn(window, 'stop').mockImplementation(() => undefined);
  const navigation = Object.assign(window, { navigation: new EventTarget() }).navigation;
  const onReturn = await leave();
  navigation.dispatchEvent(new Event('navigateerror'));
  expect(onReturn).toHaveBeenCalledTimes(1);
  cancelPendingSite();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('beneath the other site nothing is taken for her return', async () => {
  const sight = jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const onReturn = await leave();
  pass(90);
  expect(onReturn).not.toHaveBeenCalled();
  sight.mockReturnValue('visible');
  comeBack();
  expect(onReturn).toHaveBeenCalledTimes(1);
});

test('Safari shows for how long a site is on its way', async () => {
  loads = false;
  const onReturn = await leave();
  pass(90);
  comeBack();
  expect(onReturn).not.toHaveBeenCalled();
  loads = true;
  pass(1);
  expect(onReturn).toHaveBeenCalledTimes(1);
});
