import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { LocationPicker, type PickedLocation } from './LocationPicker';
import type { MapPoint, MapProps } from './mapProps';

type OnPick = (location: PickedLocation) => void;
export type ChooseAddressModalHandle = {
  /** Opens the map. `onPick` receives the location that the user confirms. */
  open: (onPick: OnPick) => void;
};

type Props = Pick<MapProps, 'initialZoom' | 'children'> & {
  ref?: Ref<ChooseAddressModalHandle>;
  /** Called when the user closes the map without confirming a location. */
  onClose?: () => void;
  /** The initial center of the map. Without it, the map moves to the user's position, if permitted. */
  defaultCords?: MapPoint;
};

/** A full-page map on which the user picks a delivery address. Each time the modal opens, it shows a new map. */
export function ChooseAddressModal({ ref, onClose, ...pickerProps }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.CHOOSE_ADDRESS_MODAL',
  });
  const { width } = useWindowDimensions();
  const [isVisible, setVisible] = useState(false);
  /** Whether the user has moved the map or requested the current position. Stays true when the modal opens again. */
  const [hasChosenPoint, setHasChosenPoint] = useState(false);
  const onPickRef = useRef<OnPick>(undefined);

  useImperativeHandle(
    ref,
    () => ({
      open(onPick) {
        onPickRef.current = onPick;
        setVisible(true);
      },
    }),
    [],
  );

  const close = () => {
    onClose?.();
    setVisible(false);
  };

  return (
    <Modal
      visible={isVisible}
      type="fullPage"
      coverScreen={false}
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('NEW_ADDRESS')}
      onBackButtonPress={close}
    >
      <LocationPicker
        {...pickerProps}
        hasChosenPoint={hasChosenPoint}
        onPointChosen={() => setHasChosenPoint(true)}
        onClose={close}
        onPick={(location) => {
          onPickRef.current?.(location);
          setVisible(false);
        }}
      />
    </Modal>
  );
}
