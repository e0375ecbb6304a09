/*
 * Lists the user's transactions below their wallets and opens a sheet with the details of a
 * pressed one. `TransactionItem` reports the press to `showDetails`, which stores the transaction
 * and presents the sheet. The sheet then gets its content through the `item` prop.
 */
import type { WalletTransaction } from '@mirvela/data/src/payment/types';
import { usePaymentWallets, useTransactions } from '@mirvela/data/src/payment/wallets';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TransactionBottomSheet } from './TransactionBottomSheet';
import { TransactionItem } from './TransactionItem';
import { Wallet } from './Wallet';

export function Transactions() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.TRANSACTIONS' });
  const wallets = usePaymentWallets();
  const transactions = useTransactions();
  // Nothing clears this when the sheet closes, so the last transaction stays selected until
  // another is pressed.
  const [selectedTransaction, setSelectedTransaction] = useState<WalletTransaction>();
  const sheetRef = useRef<BottomSheetHandle>(null);
  function showDetails(transaction: WalletTransaction) {
    setSelectedTransaction(transaction);
    // The sheet is always mounted, so the ref is set by the time a row can be pressed. The new
    // `item` reaches it with the next render.
    sheetRef.current?.present();
  }

  // The wallets are an optional query for the page state. Without their data, the list header
  // shows just the subtitle.
  return (
    <Page
      {...getPageState(transactions, { optionalQueries: [wallets] })}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
    >
      <PagedList
        query={transactions}
        emptyState={t('NO_TRANSACTIONS')}
        renderItem={({ item }) => <TransactionItem item={item} setSelectedData={showDetails} />}
        ListHeaderComponent={
          <View style={styles.header}>
            {wallets.data?.map((wallet) => (
              <Wallet key={wallet.paymentParameter} data={wallet} />
            ))}
            <Text role="heading" aria-level={2} style={styles.subtitle}>
              {t('SUBTITLE')}
            </Text>
          </View>
        }
      />
      <TransactionBottomSheet ref={sheetRef} item={selectedTransaction} />
    </Page>
  );
}

/**
 * The page has no horizontal padding, so the list header adds its own, as each `TransactionItem`
 * does.
 */
const styles = StyleSheet.create({
  header: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  subtitle: { marginTop: 8, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
});
