/*
 * Lists the questions that match a search text, page by page, as cards that open the question's
 * screen. The parent owns the text and can scroll the list through `ref`.
 */
import { useSearchCommunity } from '@mirvela/data/src/community/questions';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';
import { getPostUrl, openPost } from '../cards/openPost';
import { PostCard } from '../cards/PostCard';

/**
 * `openPost` is passed to each card as it is, without a wrapper, so its identity stays the same
 * across renders and `memo` in `PostCard` keeps working. An arrow function here would make all
 * cards render again.
 */
export function SearchResults({ ref, text }: { ref?: Ref<ListHandle>; text: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.COMMUNITY' });
  const searchQuery = useSearchCommunity(text);
  return (
    <PagedList
      ref={ref}
      query={searchQuery}
      emptyState={<Text role="status">{t('NO_RESULTS_FOUND')}</Text>}
      gap={16}
      renderItem={({ item }) => <PostCard {...item} href={getPostUrl(item.id)} onPress={openPost} />}
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: PAGE.PADDING.VERTICAL, paddingBottom: PAGE.TAB_BOTTOM_PADDING },
});
