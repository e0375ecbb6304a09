import { digitsToEn } from '@mirvela/core';
import {
  useAddressDetailQuery,
  useAddressListQuery,
  useEditLatestAddressMutation,
} from '@mirvela/data/src/shop/addresses';
import {
  type AddressSaveAttempts,
  findAddressOfEarlierAttempt,
  useCreateAddressMutation,
} from '@mirvela/data/src/shop/newAddress';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, navigationRef, PAGES, useParams } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useForm } from '../../common/form/useForm';
import { ChooseAddressModal, type ChooseAddressModalHandle } from '../map/ChooseAddressModal';
import { FALLBACK_MAP_ZOOM, KNOWN_LOCATION_ZOOM } from '../map/constants';
import { AddressFields } from './AddressFields';
import {
  type AddressForm,
  toAddressFields,
  toAddressForm,
  toRequestBody,
  validateAddress,
} from './addressForm';

/** The form for a delivery address. Without an `id` in the route, it creates a new address. */
export function AddEditAddressDetail() {
  const { id = '' } = useParams('AddEditAddressDetail');
  // A link can change `id` while the screen is open. Because of `key`, the form then starts again with that address.
  return <AddressEditor key={id} id={String(id)} />;
}

function AddressEditor({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADDRESS_DETAIL' });
  const isNew = id === '';
  const addressQuery = useAddressDetailQuery(id, !isNew);
  const { data: savedAddress } = addressQuery;

  const { data: addresses = [] } = useAddressListQuery(false);
  const {
    values: form,
    change: changeForm,
    ...formActions
  } = useForm<AddressForm, AddressSaveAttempts>({
    draftKey: `address ${id}`,
    savedValues: toAddressForm(savedAddress),
    close: () => goBackOrOpen(PAGES.MAIN_TAB.COMPONENT),
    isAlreadySaved: (values) =>
      findAddressOfEarlierAttempt(savedAddress ? [savedAddress] : addresses, {
        sentAddresses: [toRequestBody(values)],
      }) !== undefined,
  });
  const [hasTyped, setHasTyped] = useState(false);
  const [hasSubmitted, setHasSubmitted] = useState(false);
  const { latitude, longitude } = form;
  const getErrors = () => validateAddress(form, t('TEHRAN_CITY'));
  const errors = hasSubmitted || (hasTyped && !isNew) ? getErrors() : {};

  // A new address is also selected for the delivery of the current basket.
  const { data: basket, isInitialLoading: isBasketLoading } = useCheckout();
  const { mutateAsync: createAddress } = useCreateAddressMutation();
  const { mutateAsync: editAddress } = useEditLatestAddressMutation();
  const save = () =>
    formActions.save((changes, saveAttempts) =>
      isNew
        ? createAddress({
            address: toRequestBody(form),
            checkoutId: basket?.id,
            earlierSaveAttempts: saveAttempts,
          })
        : editAddress({
            id,
            edit: (latestAddress) =>
              toRequestBody({ ...latestAddress, ...toAddressForm(latestAddress), ...changes }),
          }),
    );

  const handleTextChange = (field: keyof AddressForm, text: string) => {
    setHasTyped(true);
    changeForm({ [field]: digitsToEn(text) });
  };
  const inputRefs = useRef<Partial<Record<string, TextInput | null>>>({});
  const submit = () => {
    setHasSubmitted(true);
    const [firstInvalidField] = Object.keys(getErrors());
    // The invalid field may be scrolled out of view. Without the focus, the user wouldn't see why nothing was saved.
    if (firstInvalidField) inputRefs.current[firstInvalidField]?.focus();
    else save();
  };

  const mapModal = useRef<ChooseAddressModalHandle>(null);
  const openMap = () => mapModal.current?.open((location) => changeForm(toAddressFields(location)));
  // A new address needs a location first, so open the map automatically. The map also opens again after the form has
  // been emptied. This happens if an address was saved although its request seemed to fail.
  const isLocationMissing = isNew && latitude === '';
  const openMapAutomatically = useEffectEvent(openMap);
  useEffect(() => {
    if (isLocationMissing) openMapAutomatically();
  }, [isLocationMissing]);
  const leaveIfLocationMissing = () => {
    if (isLocationMissing && navigationRef.canGoBack()) navigationRef.goBack();
  };

  return (
    <Page
      {...getPageState(!isNew && addressQuery, { notFoundMessage: t('GONE') })}
      isScrollable
      header={<Header title={t('TITLE')} />}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT')}
          loading={formActions.isSaving || (isNew && isBasketLoading)}
          disabled={latitude === '' || Object.keys(errors).length > 0}
          onPress={submit}
        />
      }
    >
      <AddressFields
        form={form}
        errors={errors}
        onFieldChange={handleTextChange}
        onMapPress={openMap}
        registerInput={(field, input) => {
          inputRefs.current[field] = input;
        }}
      />
      <ChooseAddressModal
        ref={mapModal}
        {...(latitude && longitude
          ? { defaultCords: { lat: latitude, lng: longitude }, initialZoom: KNOWN_LOCATION_ZOOM }
          : { initialZoom: FALLBACK_MAP_ZOOM })}
        onClose={leaveIfLocationMissing}
      />
    </Page>
  );
}
