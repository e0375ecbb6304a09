// The modals that fill the screen, in one place for programs beside this app. The app imports each file itself.

export { ConfirmModal } from './account/modals/ConfirmModal';
export { EditInfoModal } from './account/profile/EditInfoModal';
export { PickerModal } from './account/profile/PickerModal';
export { InputFieldModal } from './common/contact/InputFieldModal';
export { CommunityTermsModal } from './community/home/CommunityTermsModal';
export { AddressListModal } from './shop/addresses/AddressListModal';
export { ChooseAddressModal } from './shop/map/ChooseAddressModal';
