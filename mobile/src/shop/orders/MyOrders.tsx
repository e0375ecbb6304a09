import { Namespace, useLanguage } from '@mirvela/i18n';
import { useOrdersQuery } from '@mirvela/shop/src/orders/orders';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type ListedOrder, OrderCard } from './OrderCard';
import { SupportRow } from './SupportRow';

/** Her orders, or only those that stand or were called off. */
export function MyOrders() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_ORDERS' });
  const [status, setStatus] = useState('');
  const tags = [
    { label: t('FILTER.ALL'), value: '' },
    { label: t('FILTER.CONFIRMED'), value: 'confirmed' },
    { label: t('FILTER.CANCELED'), value: 'canceled' },
  ];
  const { data, pagingInfo, isLoading, isError, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    useOrdersQuery(status);
  const phone = pagingInfo?.data?.me?.supportPhoneNumber;

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={isLoading}
      isError={isError && !pagingInfo}
      onRetry={() => refetch()}
      header={<Header title={t('TITLE')} />}
    >
      <List<ListedOrder>
        // Other orders begin at their top.
        key={status}
        data={data}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <OrderCard {...item} />}
        ListHeaderComponent={
          <View>
            <TagSelector
              hasHorizontalPadding
              items={tags}
              selectedItems={tags.filter(({ value }) => value === status)}
              // The tag that was pressed stands last; without it she has pressed the chosen one.
              onSelect={(chosen) => setStatus(chosen.at(-1)?.value ?? status)}
            />
            {!!phone && <SupportRow phone={phone} />}
          </View>
        }
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyState text={t('NO_RESULT')} />
          </View>
        }
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReached={() => {
          if (hasNextPage && !isFetchingNextPage) fetchNextPage();
        }}
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingVertical: PAGE.PADDING.VERTICAL },
  empty: { flexGrow: 1, justifyContent: 'center' },
});
