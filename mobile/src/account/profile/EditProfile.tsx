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
import { InfoRow } from './InfoRow';
import { fullNameOf, splitFullName } from './names';

const { PhoneNumber, Email } = AuthField;
type Contact = ComponentProps<typeof InputFieldModal>['params'];

/** The last way to reach her can be changed by nobody: it can only be seen. */
function contactOf(inputType: AuthField, profile: AccountProfile): Contact {
  const value = profile[inputType] || '';
  const other = profile[inputType === Email ? PhoneNumber : Email];
  const { Add, View, Delete } = AuthInputActionType;
  return { inputType, value, actionType: value ? (other ? Delete : View) : Add };
}

/** Her name, her picture, and how she can be reached. */
export function EditProfile() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_PROFILE' });
  const query = useProfileQuery();
  const { data: profile } = query;
  const { mutateAsync: update } = useUpdateProfileMutation();
  const savedValues = {
    name: fullNameOf(profile ?? {}),
    avatar: profile?.avatars?.find(({ fullUrl }) => fullUrl === profile.avatar)?.avatarId,
  };
  const form = useForm<{ name: string; avatar?: number }>({
    draftKey: 'profile',
    savedValues,
    close: () => goBackOrOpen(PAGES.PROFILE.COMPONENT),
    // Keyboards leave a space behind her name, and it is saved without.
    isAlreadySaved: ({ name, avatar }) => name.trim() === savedValues.name && avatar === savedValues.avatar,
  });
  const { name, avatar } = form.values;

  const [isNaming, setNaming] = useState(false);
  const [contact, setContact] = useState<Contact>();
  const [isContactOpen, setContactOpen] = useState(false);
  const closeContact = () => setContactOpen(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, closeContact);
  const openContact = (field: AuthField) => {
    if (!profile) return;
    setContact(contactOf(field, profile));
    setContactOpen(true);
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
              form.save(({ name, ...others }) =>
                update({ ...(name !== undefined && splitFullName(name, profile)), ...others }),
              )
            }
          />
        )
      }
    >
      <View>
        <InfoRow title={t('FULL_NAME')} value={name} onPress={() => setNaming(true)} />
        <InfoRow title={t('PHONE')} value={profile?.phone ?? ''} onPress={() => openContact(PhoneNumber)} />
        <InfoRow title={t('EMAIL')} value={profile?.email ?? ''} onPress={() => openContact(Email)} />
      </View>
      <View style={styles.avatars}>
        <Text style={styles.label}>{t('CHOOSE_AVATAR')}</Text>
        <AvatarSelector
          avatars={profile?.avatars ?? []}
          avatar={profile?.avatars?.find(({ avatarId }) => avatarId === avatar)?.fullUrl}
          setAvatar={(chosen) => form.change({ avatar: chosen })}
        />
      </View>
      <EditInfoModal
        visible={isNaming}
        data={name}
        setData={(text) => form.change({ name: text })}
        onClose={() => setNaming(false)}
      />
      <InputFieldModal visible={isContactOpen} params={contact} onClose={closeContact} />
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { gap: 24, paddingVertical: 8 },
  avatars: { gap: 12 },
  label: { fontFamily: FONTS.PERSIAN.MEDIUM },
});
