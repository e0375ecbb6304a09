import { goTo, navigationRef, resetPath } from './navigation';
import { PAGES } from './pages';

test('an error while a tab opens does not block later navigation', async () => {
  const tabs = { name: 'MainTab', state: { routes: [{ name: 'Home' }], index: 0 } };
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest
    .spyOn(navigationRef, 'getRootState')
    .mockReturnValue({ routes: [tabs, { name: 'Faq' }], index: 1 } as never);
  const resetRoot = jest.spyOn(navigationRef, 'resetRoot').mockImplementationOnce(() => {
    throw new Error('broken state');
  });
  goTo(PAGES.MAIN_TAB.STACK.E_COMMERCE.COMPONENT);
  resetRoot.mockReset();
  resetPath(PAGES.JOIN.COMPONENT);
  await new Promise((resolve) => setTimeout(resolve));
  expect(resetRoot).toHaveBeenCalledWith({
    routes: [expect.objectContaining({ name: PAGES.JOIN.COMPONENT })],
  });
});
