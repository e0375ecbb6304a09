import { GlobalEvents, showToast, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  useWaitListAddProductMutation,
  useWaitListRemoveProductMutation,
} from '@mirvela/shop/src/savedLists/savedLists';
import { Button } from '@mirvela/ui/src/basics/Button';
import { useState } from 'react';
import { InputFieldModal } from '../../common/contact/InputFieldModal';

type Props = { productId: string; isDefaultAddedToWaitList?: boolean | null };

/** Has her told when a product is there again. For that the shop needs her phone number. */
export function ProductRemindMeButton({ productId, isDefaultAddedToWaitList }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FOOTER' });
  const { data: profile } = useProfileQuery(false);
  const addition = useWaitListAddProductMutation();
  const removal = useWaitListRemoveProductMutation();
  const isGiven = Boolean(isDefaultAddedToWaitList);
  const [given, setGiven] = useState(isGiven);
  const [isOnList, setOnList] = useState(isGiven);
  if (given !== isGiven) {
    setGiven(isGiven);
    setOnList(isGiven);
  }
  const [isAsking, ask] = useState(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, () => ask(false));

  async function change() {
    if (!profile?.phone) return ask(true);
    try {
      await (isOnList ? removal : addition).mutateAsync({ productId });
    } catch {
      // Its message has been shown.
      return;
    }
    setOnList(!isOnList);
    showToast({ text: t(isOnList ? 'REMIND_ME_REMOVE' : 'REMIND_ME_ADD') });
  }

  return (
    <>
      <Button
        type={isOnList ? 'outlined' : 'filled'}
        size="large"
        label={t(isOnList ? 'CANCEL_REMIND_ME' : 'REMIND_ME')}
        rightIcon={{ name: 'RemindMe', size: 18 }}
        loading={addition.isLoading || removal.isLoading}
        onPress={change}
      />
      <InputFieldModal
        visible={isAsking}
        caption={t('MODAL_CAPTION')}
        params={{ inputType: 'phone', actionType: 'add', productId, value: '' }}
        onClose={() => ask(false)}
      />
    </>
  );
}
