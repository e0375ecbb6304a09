import { GlobalEvents, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery, useUpdateProfileMutation } from '@mirvela/data/src/account/profile';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { AvatarSelector } from '@mirvela/ui/src/values/AvatarSelector';
import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AuthField, AuthInputActionType } from '../../common/contact/contact';
import { InputFieldModal } from '../../common/contact/InputFieldModal';
import { useForm } from '../../common/form/useForm';
import { EditInfoModal } from './EditInfoModal';
import { splitFullName } from './fullName';
import { InfoRow } from './InfoRow';
import { hasSameValues, type ProfileForm, toProfileForm } from './profileForm';

const { PhoneNumber, Email } = AuthField;
type ContactModalParams = ComponentProps<typeof InputFieldModal>['params'];

/**
 * A phone number or e-mail address can be removed only if the account has both. Otherwise the user could no longer sign
 * in.
 */
function getContactModalParams(inputType: AuthField, profile: AccountProfile): ContactModalParams {
  const value = profile[inputType] || '';
  const otherContact = profile[inputType === Email ? PhoneNumber : Email];
  const { Add, View, Delete } = AuthInputActionType;
  return { inputType, value, actionType: value ? (otherContact ? Delete : View) : Add };
}

export function EditProfile() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_PROFILE' });
  const query = useProfileQuery();
  const { data: profile } = query;
  const { mutateAsync: updateProfile } = useUpdateProfileMutation();
  const savedValues = toProfileForm(profile);
  const form = useForm<ProfileForm>({
    draftKey: 'profile',
    savedValues,
    close: () => goBackOrOpen(PAGES.PROFILE.COMPONENT),
    isAlreadySaved: (values) => hasSameValues(values, savedValues),
  });
  const { name, avatar } = form.values;

  const [isNameModalOpen, setNameModalOpen] = useState(false);
  const [contactModalParams, setContactModalParams] = useState<ContactModalParams>();
  const [isContactModalOpen, setContactModalOpen] = useState(false);
  const closeContactModal = () => setContactModalOpen(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, closeContactModal);
  const openContactModal = (field: AuthField) => {
    if (!profile) return;
    setContactModalParams(getContactModalParams(field, profile));
    setContactModalOpen(true);
  };

  return (
    <Page
      {...getPageState(query)}
      isScrollable
      header={<Header title={t('TITLE')} />}
      style={styles.page}
      footer={
        profile && (
          <Button
            fullWidth
            label={t('SUBMIT')}
            loading={form.isSaving}
            disabled={!form.isChanged}
            onPress={() =>
              form.save(({ name, ...otherChanges }) =>
                updateProfile({ ...(name !== undefined && splitFullName(name, profile)), ...otherChanges }),
              )
            }
          />
        )
      }
    >
      <View>
        <InfoRow title={t('FULL_NAME')} value={name} onPress={() => setNameModalOpen(true)} />
        <InfoRow
          title={t('PHONE')}
          value={profile?.phone ?? ''}
          onPress={() => openContactModal(PhoneNumber)}
        />
        <InfoRow title={t('EMAIL')} value={profile?.email ?? ''} onPress={() => openContactModal(Email)} />
      </View>
      <View style={styles.avatars}>
        <Text style={styles.label}>{t('CHOOSE_AVATAR')}</Text>
        <AvatarSelector
          avatars={profile?.avatars ?? []}
          avatar={profile?.avatars?.find(({ avatarId }) => avatarId === avatar)?.fullUrl}
          setAvatar={(newAvatar) => form.change({ avatar: newAvatar })}
        />
      </View>
      <EditInfoModal
        visible={isNameModalOpen}
        data={name}
        setData={(text) => form.change({ name: text })}
        onClose={() => setNameModalOpen(false)}
      />
      <InputFieldModal visible={isContactModalOpen} params={contactModalParams} onClose={closeContactModal} />
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { gap: 24, paddingVertical: 8 },
  avatars: { gap: 12 },
  label: { fontFamily: FONTS.PERSIAN.MEDIUM },
});
