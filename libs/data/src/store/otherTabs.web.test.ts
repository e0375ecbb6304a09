import { storage } from '@mirvela/core';
import { onSessionElsewhere } from './otherTabs.web';
import { updateAuth } from './slices';
import { store } from './store';
import { STORED_KEY } from './stored';

/** Another tab's write, as this one hears of it. */
const tell = (auth: object) => {
  const newValue = JSON.stringify({ auth: JSON.stringify(auth) });
  window.dispatchEvent(new StorageEvent('storage', { key: STORED_KEY, newValue }));
};

test('a tab that slept while one user left and another came hears of it', () => {
  const changed = jest.fn();
  store.dispatch(updateAuth({ access: 'a' }));
  onSessionElsewhere(changed);
  tell({ access: 'renewed' });
  expect(changed).not.toHaveBeenCalled();
  storage.setItem(STORED_KEY, JSON.stringify({ auth: '{"access":"of another"}' }));
  tell({});
  tell({ access: 'of another' });
  expect(changed).toHaveBeenCalledTimes(1);
});
