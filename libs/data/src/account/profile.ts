import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { Analytics, setCrashlyticsUser } from '../telemetry';
import type { AccountProfile, FeatureFlags } from './types';

const PROFILE = [URLS.PROFILE];

/** The national form "0912…" as the international "+98912…". */
export const toInternationalPhone = (phone?: string) => phone?.replace(/^09/, '+989') || undefined;

/** Whom events and crash reports speak of. Nothing of her health goes along. */
function nameUser(profile: AccountProfile) {
  const { accountId, firstName, lastName, onboardingQuestions } = profile;
  const email = profile.email || undefined;
  const year = onboardingQuestions?.onboardBirthdate;
  const birthday = year ? String(year) : undefined;
  const mobile = toInternationalPhone(profile.phone);
  Analytics.setUser(accountId, { ...(email && { email }), mobile, firstName, lastName, birthday });
  setCrashlyticsUser({ id: accountId, email });
}

export function useProfileQuery(enabled = true, silent = false) {
  return useFetchApiQuery<AccountProfile>({
    queryKey: PROFILE,
    enabled,
    silent,
    onSuccess: ({ data }) => nameUser(data),
  });
}

export function useInvalidateProfile() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: PROFILE }) };
}

/** The avatar goes by its id. What is left out stays. All screens show the change at once. */
export function useUpdateProfileMutation(onSuccess?: (reply: ApiResponse<unknown>) => void) {
  const { setQueryData } = useQueryClient();
  return useFetchApiMutation({
    mutationFn: (fields: { firstName?: string; lastName?: string; avatar?: number | string }) =>
      FetchApi.instance.patch(URLS.UPDATE_PROFILE, fields),
    invalidates: [PROFILE],
    onSuccess(reply: ApiResponse<unknown>, { avatar, ...names }) {
      setQueryData<AccountProfile>(PROFILE, (profile) => {
        Object.assign(profile, names);
        const chosen = profile.avatars?.find(({ avatarId }) => avatarId === avatar);
        if (chosen) profile.avatar = chosen.fullUrl;
      });
      onSuccess?.(reply);
    },
  });
}

/** Nothing reads its answer, but the app starts only with it. */
export function useMetadataQuery(enabled = true, silent = false) {
  return useFetchApiQuery<unknown>({ queryKey: [URLS.METADATA], enabled, silent });
}

export function useFeatureFlagQuery(enabled = true, silent = false) {
  return useFetchApiQuery<FeatureFlags>({ queryKey: [URLS.FEATURE_FLAG], enabled, silent });
}
