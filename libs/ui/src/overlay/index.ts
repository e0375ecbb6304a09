export { BottomSheet, type BottomSheetHandle, type BottomSheetProps } from './BottomSheet';
export { BottomSheetProvider, OverlayHost } from './hosts';
export { Modal, type ModalProps } from './Modal';
