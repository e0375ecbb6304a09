import { useFetchApiQuery } from '@mirvela/data';
import { Header } from '@mirvela/ui/src/header';
import { Page } from '@mirvela/ui/src/page';
import { Text } from '@mirvela/ui/src/theme';
import { useState } from 'react';
import { TextInput } from 'react-native';

/** Loads, fails and shows its content while the user types. */
export function Search() {
  const [text, setText] = useState('');
  const { isLoading, isError, data } = useFetchApiQuery<{ count: number }>({
    queryKey: ['v1/kit/notes/count/', text],
    retry: false,
  });
  return (
    <Page
      isScrollable
      isLoading={isLoading}
      isError={isError}
      header={
        <Header>
          <TextInput onChangeText={setText} style={{ flex: 1 }} />
        </Header>
      }
    >
      <Text>{data?.count}</Text>
    </Page>
  );
}
