/*
 * Shows the saved addresses on a page of their own, where the user can add, edit or delete them.
 * The cards aren't `selectable`, so they have no radio button. Adding opens the address form
 * without an `id`, which makes it create a new address.
 */
import { useAddressListQuery } from '@mirvela/data/src/shop/addresses';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { AddressItem } from './AddressItem';
import { AddressList } from './AddressList';

export function MyAddresses() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_ADDRESSES' });
  const addressListQuery = useAddressListQuery();
  // Undefined until the query has data, hence the empty array below.
  const { data: addresses } = addressListQuery;
  return (
    <Page {...getPageState(addressListQuery)} isScrollable header={<Header title={t('TITLE')} />}>
      <AddressList
        addresses={addresses ?? []}
        addButtonLabel={t('ADD')}
        emptyText={t('NO_RESULTS')}
        onAdd={() => goTo(PAGES.ADDRESS_DETAIL.COMPONENT)}
        renderItem={(address) => <AddressItem key={address.id} {...address} />}
      />
    </Page>
  );
}
