import { useSearchCommunity } from '@mirvela/data/src/community/questions';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { List } from '@mirvela/ui/src/lists/List';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { ErrorState } from '@mirvela/ui/src/page/ErrorState';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { openPost } from '../cards/openPost';
import { PostCard } from '../cards/PostCard';

/** The questions that hold a text. */
export function SearchResults({ ref, text }: { ref?: Ref<ListHandle>; text: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY' });
  const { tokens } = useTheme();
  const results = useSearchCommunity(text);
  const { data, pagingInfo, isLoading, isError, error, refetch } = results;
  const { hasNextPage, isFetchingNextPage, fetchNextPage } = results;

  if (isLoading)
    return (
      <View style={styles.middle}>
        <Spinner color={tokens.PRIMARY.REGULAR} />
      </View>
    );
  if (isError && !pagingInfo)
    return <ErrorState msg={error.message} action={{ handler: () => refetch() }} style={styles.error} />;
  if (!data.length)
    return (
      <View style={styles.middle}>
        <Text role="status">{t('NO_RESULTS_FOUND')}</Text>
      </View>
    );
  return (
    <List
      ref={ref}
      data={data}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <PostCard {...item} onPress={openPost} />
        </View>
      )}
      ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
      onEndReached={() => {
        if (hasNextPage && !isFetchingNextPage) fetchNextPage();
      }}
      onEndReachedThreshold={0.5}
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  error: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  list: { paddingTop: PAGE.PADDING.VERTICAL, paddingBottom: PAGE.TAB_END },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
});
