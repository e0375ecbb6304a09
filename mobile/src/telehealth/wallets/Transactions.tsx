import type { WalletTransaction } from '@mirvela/data/src/payment/types';
import { usePaymentWallets, useTransactions } from '@mirvela/data/src/payment/wallets';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TransactionBottomSheet } from './TransactionBottomSheet';
import { TransactionItem } from './TransactionItem';
import { Wallet } from './Wallet';

/** Her wallets, and what came in and went out. */
export function Transactions() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.TRANSACTIONS' });
  const wallets = usePaymentWallets();
  const { data, pagingInfo, isError, error, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    useTransactions();
  const [selected, select] = useState<WalletTransaction>();
  // What fails later takes nothing off the screen.
  const hasFailed = isError && !pagingInfo;

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
      isLoading={!hasFailed && (wallets.isLoading || !pagingInfo)}
      isError={hasFailed}
      errorMessage={error.message}
      onRetry={() => {
        refetch();
        if (wallets.data) return;
        // An attempt that is still on its way would be waited for, and may fail.
        wallets.remove();
        wallets.refetch();
      }}
    >
      <List<WalletTransaction>
        data={data}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <TransactionItem item={item} setSelectedData={select} />}
        ListHeaderComponent={
          <View style={styles.header}>
            {wallets.data?.map((wallet) => (
              <Wallet key={wallet.paymentParameter} {...wallet} />
            ))}
            <Text role="heading" aria-level={2} style={styles.subtitle}>
              {t('SUBTITLE')}
            </Text>
          </View>
        }
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyState text={t('NO_TRANSACTIONS')} />
          </View>
        }
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReached={() => {
          if (hasNextPage && !isFetchingNextPage) fetchNextPage();
        }}
        onEndReachedThreshold={0.5}
        contentContainerStyle={styles.content}
      />
      {selected && <TransactionBottomSheet item={selected} onDismiss={() => select(undefined)} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingVertical: PAGE.PADDING.VERTICAL },
  header: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  subtitle: { marginTop: 8, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
  empty: { flexGrow: 1, justifyContent: 'center' },
});
