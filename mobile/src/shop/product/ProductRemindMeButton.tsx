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

type Props = {
  productId: string;
  /** Whether the product was on the user's wait list when it was loaded. */
  isDefaultAddedToWaitList?: boolean | null;
};

/**
 * Adds a sold-out product to the user's wait list: the shop notifies them when it is available again. The shop needs a
 * phone number for that, so the button opens a form for it if the profile has none.
 */
export function ProductRemindMeButton({ productId, isDefaultAddedToWaitList }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FOOTER' });
  const { data: profile } = useProfileQuery(false);
  const addMutation = useWaitListAddProductMutation();
  const removeMutation = useWaitListRemoveProductMutation();
  const serverValue = Boolean(isDefaultAddedToWaitList);
  const [previousServerValue, setPreviousServerValue] = useState(serverValue);
  const [isOnWaitList, setOnWaitList] = useState(serverValue);
  // When the server data changes, it replaces the local state.
  if (previousServerValue !== serverValue) {
    setPreviousServerValue(serverValue);
    setOnWaitList(serverValue);
  }
  const [isPhoneModalVisible, setPhoneModalVisible] = useState(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, () => setPhoneModalVisible(false));

  async function toggleWaitList() {
    if (!profile?.phone) return setPhoneModalVisible(true);
    try {
      await (isOnWaitList ? removeMutation : addMutation).mutateAsync({ productId });
    } catch {
      // The mutation has already shown an error message.
      return;
    }
    setOnWaitList(!isOnWaitList);
    showToast({ text: t(isOnWaitList ? 'REMIND_ME_REMOVE' : 'REMIND_ME_ADD') });
  }

  return (
    <>
      <Button
        type={isOnWaitList ? 'outlined' : 'filled'}
        size="large"
        label={t(isOnWaitList ? 'CANCEL_REMIND_ME' : 'REMIND_ME')}
        rightIcon={{ name: 'RemindMe', size: 18 }}
        loading={addMutation.isLoading || removeMutation.isLoading}
        onPress={toggleWaitList}
      />
      <InputFieldModal
        visible={isPhoneModalVisible}
        caption={t('MODAL_CAPTION')}
        params={{ inputType: 'phone', actionType: 'add', productId, value: '' }}
        onClose={() => setPhoneModalVisible(false)}
      />
    </>
  );
}
