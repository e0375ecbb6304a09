import { Namespace, useLanguage } from '@mirvela/i18n';
import { useOrdersQuery } from '@mirvela/shop/src/orders/orders';
import { Header } from '@mirvela/ui/src/header/Header';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { useState } from 'react';
import { View } from 'react-native';
import { OrderCard } from './OrderCard';
import { SupportPhoneRow } from './SupportPhoneRow';

/** The list of the user's shop orders. Tags above the list filter it by status. */
export function MyOrders() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_ORDERS' });
  const [selectedStatus, setSelectedStatus] = useState('');
  const statusTags = [
    { label: t('FILTER.ALL'), value: '' },
    { label: t('FILTER.CONFIRMED'), value: 'confirmed' },
    { label: t('FILTER.CANCELED'), value: 'canceled' },
  ];
  const ordersQuery = useOrdersQuery(selectedStatus);
  const supportPhone = ordersQuery.pagingInfo?.data?.me?.supportPhoneNumber;

  return (
    <Page
      {...getPageState(ordersQuery)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
    >
      <PagedList
        // Remount the list when the filter changes. Otherwise, it would keep its scroll position.
        key={selectedStatus}
        query={ordersQuery}
        emptyState={t('NO_RESULT')}
        renderItem={({ item }) => <OrderCard {...item} />}
        ListHeaderComponent={
          <View>
            <TagSelector
              hasHorizontalPadding
              items={statusTags}
              selectedItems={statusTags.filter(({ value }) => value === selectedStatus)}
              // A newly selected tag is the last item. If the user presses the selected tag, keep it selected.
              onSelect={(newSelectedItems) =>
                setSelectedStatus(newSelectedItems.at(-1)?.value ?? selectedStatus)
              }
            />
            {!!supportPhone && <SupportPhoneRow phone={supportPhone} />}
          </View>
        }
      />
    </Page>
  );
}
