// Exports all full-screen modals for other programs. Don't import this file in the app: it would load every modal at
// once.

export { ConfirmModal } from './account/modals/ConfirmModal';
export { EditInfoModal } from './account/profile/EditInfoModal';
export { PickerModal } from './account/profile/PickerModal';
export { InputFieldModal } from './common/contact/InputFieldModal';
export { CommunityTermsModal } from './community/home/CommunityTermsModal';
export { AddressListModal } from './shop/addresses/AddressListModal';
export { ChooseAddressModal } from './shop/map/ChooseAddressModal';
