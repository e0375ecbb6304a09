/*
 * Keeps the submitted search texts in a list and queries the count for the latest one. The page's
 * loading and error flags come from that query, while the field lives in the header, outside the
 * content they replace.
 */
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput } from '@mirvela/ui/src/inputs/SearchInput';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';

/** Loads, fails or shows what was found while the field above keeps its text. */
export function Search() {
  const [searches, setSearches] = useState<string[]>([]);
  // Undefined until the first search. It is part of the query key, so a new text gets its own
  // cache entry.
  const wanted = searches.at(-1);
  // Without retries the first failure shows at once. A non-empty text is fetched again after 1000
  // ms; an empty one is falsy and turns polling off.
  const { isLoading, isError, data } = useFetchApiQuery<{ count: number }>({
    queryKey: ['v1/kit/notes/count/', wanted],
    retry: false,
    refetchInterval: wanted ? 1000 : false,
  });
  return (
    <Page
      isScrollable
      isLoading={isLoading}
      isError={isError}
      header={
        <Header>
          <SearchInput
            size="small"
            placeholder="جستجو"
            containerStyle={{ flex: 1 }}
            onSearch={(text) => setSearches((last) => [...last, text])}
          />
        </Header>
      }
    >
      <Text testID="found">{data?.count}</Text>
      <Text testID="searches">{JSON.stringify(searches)}</Text>
    </Page>
  );
}
