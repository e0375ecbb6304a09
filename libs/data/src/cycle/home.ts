import { Date, DateFormat } from '@mirvela/date';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { getErrorCode } from '../errors/errors';
import { getErrorText } from '../errors/getErrorText';
import { fetchLatest } from '../query/fetchLatest';
import { takePrefetchedOrFetchPath } from '../query/prefetch';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { useInvalidateStories } from '../stories/stories';
import { useInvalidateAnalysis } from './analysis';
import { fillHomeDataFromCache, getDayInfo, getHomeDataForDayEdit } from './homeData';
import { updateHomeDataToToday } from './overdue';
import { CyclePhase, type DaySymptomRecord, type HomeData } from './types';

const HOME_KEY = [URLS.HOME];

export type OnSaved = (response: ApiResponse<unknown>) => void;

/** Loads the user's cycle, its calendar and the symptoms to choose from. All screens share this cache entry. */
export function useHomeQuery(enabled = true, silent = false) {
  const { getQueryData } = useQueryClient();
  return useFetchApiQuery<HomeData>({
    queryKey: HOME_KEY,
    queryFn: async () => {
      const response = await takePrefetchedOrFetchPath<Partial<HomeData>>(URLS.HOME);
      return {
        ...response,
        data: updateHomeDataToToday(fillHomeDataFromCache(response.data, getQueryData<HomeData>(HOME_KEY))),
      };
    },
    // Keep the data in the cache even if no screen uses it. Saving symptoms needs the last known calendar when the
    // server sends none.
    cacheTime: Number.POSITIVE_INFINITY,
    enabled,
    silent,
  });
}

export function useInvalidateHome() {
  const { queryClient } = useQueryClient();
  /** Returns a promise that resolves when the visible screens have the new data. */
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: HOME_KEY }) };
}

/** Adds and deletes period days, written as "2025-12-22". This also ends pregnancy mode on the server. */
export function useEditCalendarMutation(onSuccess?: OnSaved) {
  return useFetchApiMutation({
    mutationFn: (days: { added: string[]; deleted: string[] }) => FetchApi.instance.post(URLS.HOME, days),
    queriesToRefetch: [HOME_KEY, [URLS.ANALYSIS], [URLS.STORY_LIST]],
    onSuccess,
  });
}

/** Switches pregnancy mode on or off. Stays loading until the visible screens have the new data. */
export function usePregnantMutation(onSuccess?: OnSaved) {
  const { invalidate } = useInvalidateHome();
  const { invalidate: invalidateAnalysis } = useInvalidateAnalysis();
  return useFetchApiMutation({
    mutationFn: (mode: { pregnant: boolean }) => FetchApi.instance.put(URLS.PREGNANT, mode),
    queriesToRefetch: [HOME_KEY, [URLS.ANALYSIS]],
    refetchesOnlyOnError: true,
    async onSuccess(response: ApiResponse<unknown>) {
      invalidateAnalysis();
      await invalidate();
      onSuccess?.(response);
    },
  });
}

export const QUERIES_WITH_SYMPTOMS = [HOME_KEY, [URLS.ANALYSIS], [URLS.STORY_LIST]];

type DayEdit = {
  /** Written as "2025-12-22". */
  day: string;
  /**
   * Applies the user's changes to the latest record from the server. The request replaces the whole record, so changes
   * from another device would be lost otherwise.
   */
  edit: (storedRecord: DaySymptomRecord) => DaySymptomRecord;
};

/** Saves the user's changes to the symptoms of a day, based on the latest record from the server. */
export function useEditLatestSymptomsMutation(onSuccess?: OnSaved) {
  const { getQueryData } = useQueryClient();
  const { setSymptoms } = useCalendarSymptoms();
  const { invalidate: invalidateStories } = useInvalidateStories();
  const { invalidate: invalidateAnalysis } = useInvalidateAnalysis();
  return useFetchApiMutation({
    async mutationFn({ day, edit }: DayEdit) {
      const latestHome = await fetchLatest<Partial<HomeData>>(URLS.HOME).catch((error) => {
        // The server failed to calculate the cycle (5xx). Save the symptoms anyway, based on the cached data.
        if (Number(getErrorCode(error)) >= 500) return undefined;
        throw error;
      });
      const home = getHomeDataForDayEdit(Date(day), latestHome, getQueryData<HomeData>(HOME_KEY));
      const record = edit(getDayInfo(home, Date(day)).symptoms);
      return { record, response: await FetchApi.instance.post(URLS.UPDATE_SYMPTOMS, { [day]: record }) };
    },
    queriesToRefetch: QUERIES_WITH_SYMPTOMS,
    refetchesOnlyOnError: true,
    onSuccess({ record, response }, { day }) {
      setSymptoms(Date(day).toFormat(DateFormat.API, true), record);
      invalidateStories();
      invalidateAnalysis();
      onSuccess?.(response);
    },
  });
}

/**
 * Returns a function that writes the saved symptoms of a day into the cache, so that screens show them without waiting
 * for a refetch.
 */
export function useCalendarSymptoms() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();
  return {
    setSymptoms(dayKey: string, symptoms: DaySymptomRecord) {
      const hadCalendarDays = getQueryData<HomeData>(HOME_KEY)?.calendar.yearly !== undefined;
      setQueryData<HomeData>(HOME_KEY, ({ homepage, calendar }) => {
        const dayInCycle = homepage.lastCycle?.dates?.[dayKey];
        if (dayInCycle) dayInCycle.symptoms = symptoms;
        // Don't create a calendar with only this day: all other days would look as if nothing was logged.
        if (dayInCycle && !calendar.yearly) return;
        calendar.yearly ??= {};
        const day = calendar.yearly[dayKey];
        if (day) day.symptoms = symptoms;
        else calendar.yearly[dayKey] = { type: CyclePhase.Regular, symptoms };
      });
      // Refetch if a running fetch may return data from before the save. Also refetch if no calendar days were cached:
      // the other days would look as if nothing was logged.
      if (!hadCalendarDays || queryClient.isFetching({ queryKey: HOME_KEY }))
        queryClient.invalidateQueries({ queryKey: HOME_KEY });
    },
  };
}

/**
 * Activates or deactivates symptom groups. `isActiveByGroupId` maps the ids of the changed groups to their new state.
 * The request must contain all inactive groups, so the others are read from the server first.
 */
export function useEditLatestSymptomSettingMutation(onSuccess?: OnSaved) {
  return useFetchApiMutation({
    async mutationFn(isActiveByGroupId: Partial<Record<number, boolean>>) {
      const { homepage } = await fetchLatest<HomeData>(URLS.HOME, { requiredField: 'homepage' });
      const groups = homepage.symptoms;
      // Stop if the server sends no groups. An empty list of inactive groups would activate all of them.
      if (!groups?.length) throw new Error(getErrorText('SERVER_ERROR'));
      const inactiveIds = groups.flatMap(({ id, isActive }) =>
        (isActiveByGroupId[id] ?? isActive) ? [] : [id],
      );
      return FetchApi.instance.post(URLS.SYMPTOM_SETTING, { inactive_symptoms: inactiveIds });
    },
    queriesToRefetch: [HOME_KEY],
    onSuccess,
  });
}
