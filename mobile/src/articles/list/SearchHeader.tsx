import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchSkeleton } from './ArticleSkeleton';
import { keepFocusProps } from './keepFocusProps';
import { Reveal } from './Reveal';
import { addRecentSearch } from './recentSearches';
import { SearchHistory } from './SearchHistory';
import { useFieldFocus } from './useFieldFocus';

type Props = {
  /** Receives what is to be searched for, as she typed it. */
  onSearch: (term: string) => void;
  isReady: boolean;
  /** What narrows the list. It gives way to her recent searches. */
  chips?: ReactNode;
  /** Under it all. */
  children?: ReactNode;
};

/** The search with its memory. Typing draws nothing but this. */
export function SearchHeader({ onSearch, isReady, chips, children }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLES' });
  const field = useRef<SearchInputHandle>(null);
  const { isFocused, blurNow, ...focus } = useFieldFocus();
  const [text, setText] = useState('');
  const settled = useRef('');
  const [searches, setSearches] = useState<string[]>([]);
  // The last one goes with the panel, not before it.
  const [shown, setShown] = useState(searches);
  if (searches.length > 0 && shown !== searches) setShown(searches);

  const isEmpty = !text.trim();
  const recalls = isFocused && isEmpty && searches.length > 0;

  function search(typed: string) {
    settled.current = typed;
    onSearch(typed.trim() ? typed : '');
    setSearches((before) => addRecentSearch(before, typed));
  }

  /** What she pressed goes: the field takes the focus, so that it isn't lost. */
  function backToField(change: () => void) {
    change();
    field.current?.focus();
  }

  return (
    // While the panel is open, the keyboard may walk through all of this.
    <View {...(recalls && (focus as object))}>
      <Header hasBack={false} hasAvatar shadow={false}>
        {isReady ? (
          <SearchInput
            ref={field}
            size="small"
            placeholder={t('SEARCH_ARTICLES')}
            containerStyle={styles.field}
            onSearch={search}
            onChangeText={(typed) => {
              setText(typed);
              // The field reports no text that it has reported last: it doesn't know that this one was taken back.
              if (!typed.trim()) onSearch('');
              else if (typed === settled.current) onSearch(typed);
            }}
            onCancel={blurNow}
            {...focus}
          />
        ) : (
          <SearchSkeleton />
        )}
      </Header>
      {chips && <Reveal isOpen={!recalls}>{chips}</Reveal>}
      {shown.length > 0 && (
        <View {...keepFocusProps}>
          <Reveal isOpen={recalls}>
            <SearchHistory
              searchHistory={shown}
              onPressItem={(term) => backToField(() => field.current?.onImmediateValueChange(term))}
              onRemoveItem={(term) =>
                backToField(() => setSearches((before) => before.filter((search) => search !== term)))
              }
              onClear={() => backToField(() => setSearches([]))}
            />
          </Reveal>
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ field: { flex: 1 } });
