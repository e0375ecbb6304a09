import type { AccountProfile } from '@mirvela/data/src/account/types';
import { isSameRecord } from '../../common/form/formDraft';
import { getFullName } from './fullName';

/** `avatar` is the id of a picture. It is undefined if the profile has none of the available pictures. */
export type ProfileForm = { name: string; avatar?: number };

export const toProfileForm = (profile?: AccountProfile): ProfileForm => ({
  name: getFullName(profile ?? {}),
  avatar: profile?.avatars?.find(({ fullUrl }) => fullUrl === profile.avatar)?.avatarId,
});

/** Some keyboards add a space after the last word. The name is saved without it. */
export const hasSameValues = (form: ProfileForm, savedForm: ProfileForm) =>
  isSameRecord({ ...form, name: form.name.trim() }, savedForm);
