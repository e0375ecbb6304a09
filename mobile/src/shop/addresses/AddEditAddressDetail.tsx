import { digitsToEn } from '@mirvela/core';
import {
  useAddressDetailQuery,
  useAddressListQuery,
  useUpdateAddressMutation,
} from '@mirvela/data/src/shop/addresses';
import {
  findCreatedAddress,
  type SaveAttempts,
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
import { type ChooseAddressHandle, ChooseAddressModal } from '../map/ChooseAddressModal';
import { ADDRESS_ZOOM, START_ZOOM } from '../map/constants';
import { AddressFields } from './AddressFields';
import {
  type AddressForm,
  toAddressFields,
  toAddressForm,
  toRequestBody,
  validateAddress,
} from './addressForm';

/** Where she says where her door is and who opens it: for a new address, or for the one that the address names. */
export function AddEditAddressDetail() {
  const { id = '' } = useParams('AddEditAddressDetail');
  // A link may lead to another one while the screen is open.
  return <Editor key={id} id={String(id)} />;
}

function Editor({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADDRESS_DETAIL' });
  const isNew = id === '';
  const address = useAddressDetailQuery(id, !isNew);
  const { data: stored } = address;

  const { data: addresses = [] } = useAddressListQuery(false);
  const {
    values: form,
    change,
    ...draft
  } = useForm<AddressForm, SaveAttempts>({
    draftKey: `address ${id}`,
    savedValues: toAddressForm(stored),
    close: () => goBackOrOpen(PAGES.MAIN_TAB.COMPONENT),
    isAlreadySaved: (written) =>
      findCreatedAddress(stored ? [stored] : addresses, { sentAddresses: [toRequestBody(written)] }) !== undefined,
  });
  const [isTyped, setTyped] = useState(false);
  const [isTried, setTried] = useState(false);
  const { latitude, longitude } = form;
  const findErrors = () => validateAddress(form, t('TEHRAN_CITY'));
  const errors = isTried || (isTyped && !isNew) ? findErrors() : {};

  // A new address becomes that of the open basket.
  const { data: checkout, isInitialLoading } = useCheckout();
  const { mutateAsync: create } = useCreateAddressMutation();
  const { mutateAsync: update } = useUpdateAddressMutation();
  const save = () =>
    draft.save((changes, attempts) =>
      isNew
        ? create({ address: toRequestBody(form), checkoutId: checkout?.id, attempts })
        : update({
            id,
            edit: (latest) => toRequestBody({ ...latest, ...toAddressForm(latest), ...changes }),
          }),
    );

  const type = (field: keyof AddressForm, text: string) => {
    setTyped(true);
    change({ [field]: digitsToEn(text) });
  };
  const inputs = useRef<Partial<Record<string, TextInput | null>>>({});
  const submit = () => {
    setTried(true);
    const [wrong] = Object.keys(findErrors());
    // It may lie out of sight, and the button is closed from now on.
    if (wrong) inputs.current[wrong]?.focus();
    else save();
  };

  const map = useRef<ChooseAddressHandle>(null);
  const openMap = () => map.current?.open((picked) => change(toAddressFields(picked)));
  // A new address begins with its point, also where the form has just forgotten one that the shop turned out to have.
  const isWithoutPoint = isNew && latitude === '';
  const openFirst = useEffectEvent(openMap);
  useEffect(() => {
    if (isWithoutPoint) openFirst();
  }, [isWithoutPoint]);
  const leaveWithoutPoint = () => {
    if (isWithoutPoint && navigationRef.canGoBack()) navigationRef.goBack();
  };

  return (
    <Page
      {...getPageState(!isNew && address, { notFoundMessage: t('GONE') })}
      isScrollable
      header={<Header title={t('TITLE')} />}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT')}
          loading={draft.isSaving || (isNew && isInitialLoading)}
          disabled={latitude === '' || Object.keys(errors).length > 0}
          onPress={submit}
        />
      }
    >
      <AddressFields
        form={form}
        errors={errors}
        onFieldChange={type}
        onMapPress={openMap}
        registerInput={(field, input) => {
          inputs.current[field] = input;
        }}
      />
      <ChooseAddressModal
        ref={map}
        {...(latitude && longitude
          ? { defaultCords: { lat: latitude, lng: longitude }, initialZoom: ADDRESS_ZOOM }
          : { initialZoom: START_ZOOM })}
        onClose={leaveWithoutPoint}
      />
    </Page>
  );
}
