import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { MapPoint, MapProps } from './mapProps';
import { type PickedLocation, Picker } from './Picker';

type OnPick = (picked: PickedLocation) => void;
export type ChooseAddressHandle = {
  /** Shows the map, and hands over the point that she accepts. */
  open: (pick: OnPick) => void;
};

type Props = Pick<MapProps, 'initialZoom' | 'children'> & {
  ref?: Ref<ChooseAddressHandle>;
  /** She leaves without a point. */
  onClose?: () => void;
  /** Where the map begins. Without it, it looks for her. */
  defaultCords?: MapPoint;
};

/** A map over the screen, on which she shows her door. Each opening begins with a new map. */
export function ChooseAddressModal({ ref, onClose, ...picker }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.CHOOSE_ADDRESS_MODAL',
  });
  const { width } = useWindowDimensions();
  const [isShown, setShown] = useState(false);
  /** She has moved the map, or let it look for her, now or at an earlier opening. */
  const [isMoved, setMoved] = useState(false);
  const pick = useRef<OnPick>(undefined);

  useImperativeHandle(
    ref,
    () => ({
      open(next) {
        pick.current = next;
        setShown(true);
      },
    }),
    [],
  );

  const close = () => {
    onClose?.();
    setShown(false);
  };

  return (
    <Modal
      visible={isShown}
      type="fullPage"
      coverScreen={false}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('NEW_ADDRESS')}
      onBackButtonPress={close}
    >
      <Picker
        {...picker}
        isMoved={isMoved}
        onMoved={() => setMoved(true)}
        onClose={close}
        onPick={(picked) => {
          pick.current?.(picked);
          setShown(false);
        }}
      />
    </Modal>
  );
}
