import { act, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { SearchInput, type SearchInputHandle } from './SearchInput';

test('a suggestion is shown as it is, and searched for with Latin digits', () => {
  const handle = createRef<SearchInputHandle>();
  const onSearch = jest.fn();
  render(
    <ThemeProvider>
      <SearchInput ref={handle} onSearch={onSearch} />
    </ThemeProvider>,
  );
  act(() => handle.current?.onImmediateValueChange('ویتامین ب۱۲'));
  expect(screen.getByDisplayValue('ویتامین ب۱۲')).toBeTruthy();
  expect(onSearch).toHaveBeenLastCalledWith('ویتامین ب12');
});
