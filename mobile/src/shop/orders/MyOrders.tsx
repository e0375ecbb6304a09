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
  const orders = useOrdersQuery(status);
  const phone = orders.pagingInfo?.data?.me?.supportPhoneNumber;

  return (
    <Page
      {...getPageState(orders)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={t('TITLE')} />}
    >
      <PagedList
        // Other orders begin at their top.
        key={status}
        query={orders}
        emptyState={t('NO_RESULT')}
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
      />
    </Page>
  );
}
