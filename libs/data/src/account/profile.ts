import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { Analytics, setCrashlyticsUser } from '../telemetry';
import type { AccountProfile, FeatureFlags } from './types';

const PROFILE_KEY = [URLS.PROFILE];

/** Converts "0912…" to "+98912…". */
export const toInternationalPhone = (phone?: string) => phone?.replace(/^09/, '+989') || undefined;

/** Sets the user for analytics and crash reports. Never add health data here. */
function setTelemetryUser(profile: AccountProfile) {
  const { accountId, firstName, lastName, onboardingQuestions } = profile;
  const email = profile.email || undefined;
  const birthYear = onboardingQuestions?.onboardBirthdate;
  const birthYearText = birthYear ? String(birthYear) : undefined;
  const mobile = toInternationalPhone(profile.phone);
  Analytics.setUser(accountId, {
    ...(email && { email }),
    mobile,
    firstName,
    lastName,
    birthday: birthYearText,
  });
  setCrashlyticsUser({ id: accountId, email });
}

export function useProfileQuery(enabled = true, silent = false) {
  return useFetchApiQuery<AccountProfile>({
    queryKey: PROFILE_KEY,
    enabled,
    silent,
    onSuccess: ({ data }) => setTelemetryUser(data),
  });
}

export function useInvalidateProfile() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: PROFILE_KEY }) };
}

/** Updates the given fields of the profile. `avatar` is the id of an avatar. The cached profile is updated at once. */
export function useUpdateProfileMutation(onSuccess?: (response: ApiResponse<unknown>) => void) {
  const { setQueryData } = useQueryClient();
  return useFetchApiMutation({
    mutationFn: (fields: { firstName?: string; lastName?: string; avatar?: number | string }) =>
      FetchApi.instance.patch(URLS.UPDATE_PROFILE, fields),
    queriesToRefetch: [PROFILE_KEY],
    onSuccess(response: ApiResponse<unknown>, { avatar, ...names }) {
      setQueryData<AccountProfile>(PROFILE_KEY, (profile) => {
        Object.assign(profile, names);
        const newAvatar = profile.avatars?.find(({ avatarId }) => avatarId === avatar);
        if (newAvatar) profile.avatar = newAvatar.fullUrl;
      });
      onSuccess?.(response);
    },
  });
}

/** No screen uses the response, but the app's start requires that this request succeeds. */
export function useMetadataQuery(enabled = true, silent = false) {
  return useFetchApiQuery<unknown>({ queryKey: [URLS.METADATA], enabled, silent });
}

export function useFeatureFlagQuery(enabled = true, silent = false) {
  return useFetchApiQuery<FeatureFlags>({ queryKey: [URLS.FEATURE_FLAG], enabled, silent });
}
