import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchSkeleton } from './ArticleSkeleton';
import { FadingCollapsible } from './FadingCollapsible';
import { keepFocusProps } from './keepFocusProps';
import { addRecentSearch } from './recentSearches';
import { SearchHistory } from './SearchHistory';
import { useFieldFocus } from './useFieldFocus';

type Props = {
  /** Receives the text as it was typed, or an empty string if it contains only spaces. */
  onSearch: (term: string) => void;
  hasLoadedArticles: boolean;
  /** Filter chips for the article list. They are hidden while the recent searches are shown. */
  filterChips?: ReactNode;
  children?: ReactNode;
};

/** Search field and recent searches. It stores the typed text itself, so that typing doesn't re-render the articles. */
export function SearchHeader({ onSearch, hasLoadedArticles, filterChips, children }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLES' });
  const inputRef = useRef<SearchInputHandle>(null);
  const { isFocused, markAsBlurred, ...focusHandlers } = useFieldFocus();
  const [text, setText] = useState('');
  const lastSearchRef = useRef('');
  const [recentSearches, setRecentSearches] = useState<string[]>([]);
  // After the last search has been removed, keep showing it until the panel's closing animation has ended.
  const [displayedSearches, setDisplayedSearches] = useState(recentSearches);
  if (recentSearches.length > 0 && displayedSearches !== recentSearches) setDisplayedSearches(recentSearches);

  const isFieldEmpty = !text.trim();
  const areRecentSearchesOpen = isFocused && isFieldEmpty && recentSearches.length > 0;

  function searchAndRemember(newText: string) {
    lastSearchRef.current = newText;
    onSearch(newText.trim() ? newText : '');
    setRecentSearches((previous) => addRecentSearch(previous, newText));
  }

  /** `action` removes the pressed button from the screen. Focus the search field, otherwise the focus would be lost. */
  function runAndFocusSearchField(action: () => void) {
    action();
    inputRef.current?.focus();
  }

  return (
    // Keep the recent searches open while the user moves through them with the Tab key.
    <View {...(areRecentSearchesOpen && (focusHandlers as object))}>
      <Header hasBack={false} hasAvatar shadow={false}>
        {hasLoadedArticles ? (
          <SearchInput
            ref={inputRef}
            size="small"
            placeholder={t('SEARCH_ARTICLES')}
            containerStyle={styles.searchField}
            onSearch={searchAndRemember}
            onChangeText={(newText) => {
              setText(newText);
              // If the user clears the field and quickly types the same text again, the field doesn't
              // call `searchAndRemember`. Start the search here instead.
              if (!newText.trim()) onSearch('');
              else if (newText === lastSearchRef.current) onSearch(newText);
            }}
            onCancel={markAsBlurred}
            {...focusHandlers}
          />
        ) : (
          <SearchSkeleton />
        )}
      </Header>
      {filterChips && <FadingCollapsible isOpen={!areRecentSearchesOpen}>{filterChips}</FadingCollapsible>}
      {displayedSearches.length > 0 && (
        <View {...keepFocusProps}>
          <SearchHistory
            searchHistory={displayedSearches}
            visible={areRecentSearchesOpen}
            onPressItem={(term) =>
              runAndFocusSearchField(() => inputRef.current?.onImmediateValueChange(term))
            }
            onRemoveItem={(term) =>
              runAndFocusSearchField(() =>
                setRecentSearches((previous) => previous.filter((search) => search !== term)),
              )
            }
            onClear={() => runAndFocusSearchField(() => setRecentSearches([]))}
          />
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ searchField: { flex: 1 } });
