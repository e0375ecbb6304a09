import { digitsToEn } from '@mirvela/core';
import {
  type ShopAddress,
  useAddressDetailQuery,
  useUpdateAddressMutation,
} from '@mirvela/data/src/shop/addresses';
import { useCreateAddressMutation } from '@mirvela/data/src/shop/newAddress';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOr, navigationRef, PAGES, useParams } from '@mirvela/navigation';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { pageState } from '@mirvela/ui/src/page/pageState';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { type ChooseAddressHandle, ChooseAddressModal } from '../map/ChooseAddressModal';
import { POINT_ZOOM, START_ZOOM } from '../map/constants';
import { AddressFields } from './AddressFields';
import { type AddressForm, bodyOf, errorsOf, formOf, pickedChanges } from './addressForm';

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

  // Only what she changes is kept here: no later reading of the record takes it back.
  const [changes, setChanges] = useState<Partial<AddressForm>>({});
  const [isTyped, setTyped] = useState(false);
  const [isTried, setTried] = useState(false);
  const form = formOf(stored, changes);
  const { latitude, longitude } = form;
  const findErrors = () => errorsOf(form, t('TEHRAN_CITY'));
  const errors = isTried || (isTyped && !isNew) ? findErrors() : {};
  const { isSaving, save } = useSave(isNew);

  const change = (part: Partial<AddressForm>) => setChanges((latest) => ({ ...latest, ...part }));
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
    else save(form);
  };

  const map = useRef<ChooseAddressHandle>(null);
  const openMap = () => map.current?.open((picked) => change(pickedChanges(picked)));
  const openFirst = useEffectEvent(openMap);
  useEffect(() => {
    if (isNew) openFirst();
  }, [isNew]);
  const leaveWithoutPoint = () => {
    if (isNew && latitude === '' && navigationRef.canGoBack()) navigationRef.goBack();
  };

  return (
    <Page
      {...pageState(!isNew && address, { gone: t('GONE') })}
      isScrollable
      header={<Header title={t('TITLE')} />}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT')}
          loading={isSaving}
          disabled={latitude === '' || Object.keys(errors).length > 0}
          onPress={submit}
        />
      }
    >
      <AddressFields
        form={form}
        errors={errors}
        onType={type}
        onMapPress={openMap}
        onField={(field, input) => {
          inputs.current[field] = input;
        }}
      />
      <ChooseAddressModal
        ref={map}
        {...(latitude && longitude
          ? { defaultCords: { lat: latitude, lng: longitude }, initialZoom: POINT_ZOOM }
          : { initialZoom: START_ZOOM })}
        onClose={leaveWithoutPoint}
      />
    </Page>
  );
}

/** Saves the address, and goes back when that has worked: at once, or when she is here again. */
function useSave(isNew: boolean) {
  const [isDone, setDone] = useState(false);
  useFocusEffect(
    useCallback(() => {
      if (isDone) goBackOr(PAGES.MAIN_TAB.COMPONENT);
    }, [isDone]),
  );
  // A new address becomes that of the open basket.
  const { data: checkout, isInitialLoading } = useCheckout();
  const done = () => setDone(true);
  const creation = useCreateAddressMutation(done);
  const update = useUpdateAddressMutation(done);
  return {
    isSaving: isDone || creation.isLoading || update.isLoading || (isNew && isInitialLoading),
    save(form: AddressForm) {
      if (isNew) creation.mutate({ address: bodyOf(form), checkoutId: checkout?.id });
      else update.mutate(bodyOf(form) as ShopAddress);
    },
  };
}
