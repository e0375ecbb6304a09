import { Date, DateFormat } from '@mirvela/date';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { getErrorCode } from '../errors/errors';
import { getErrorText } from '../errors/getErrorText';
import { fetchPath } from '../query/prefetch';
import { readBeforeWrite } from '../query/readBeforeWrite';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { useInvalidateStories } from '../stories/stories';
import { useInvalidateAnalysis } from './analysis';
import { getDayInfo, getHomeToEdit, mergeHomeData } from './homeData';
import { getHomeAsOfToday } from './overdue';
import { CyclePhase, type DaySymptomRecord, type HomeData } from './types';

const KEY = [URLS.HOME];

type Saved = (reply: ApiResponse<unknown>) => void;

/** Her cycle, its calendar and the symptoms she can log: one copy for all screens. */
export function useHomeQuery(enabled = true, silent = false) {
  const { getQueryData } = useQueryClient();
  return useFetchApiQuery<HomeData>({
    queryKey: KEY,
    queryFn: async () => {
      const reply = await fetchPath<Partial<HomeData>>(URLS.HOME);
      return { ...reply, data: getHomeAsOfToday(mergeHomeData(reply.data, getQueryData<HomeData>(KEY))) };
    },
    // Whether she has a calendar must not be forgotten while no screen shows it: a save asks for it.
    cacheTime: Number.POSITIVE_INFINITY,
    enabled,
    silent,
  });
}

export function useInvalidateHome() {
  const { queryClient } = useQueryClient();
  /** Settles when the screens that are open have the new data. */
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: KEY }) };
}

/** Days of bleeding, written "2025-12-22". On the server this also ends pregnancy mode. */
export function useEditCalendarMutation(onSuccess?: Saved) {
  return useFetchApiMutation({
    mutationFn: (days: { added: string[]; deleted: string[] }) => FetchApi.instance.post(URLS.HOME, days),
    invalidates: [KEY, [URLS.ANALYSIS], [URLS.STORY_LIST]],
    onSuccess,
  });
}

/** Settles when the screens that are open have the new data. */
export function usePregnantMutation(onSuccess?: Saved) {
  const { invalidate } = useInvalidateHome();
  const { invalidate: invalidateAnalysis } = useInvalidateAnalysis();
  return useFetchApiMutation({
    mutationFn: (mode: { pregnant: boolean }) => FetchApi.instance.put(URLS.PREGNANT, mode),
    invalidates: [KEY, [URLS.ANALYSIS]],
    invalidatesOnlyOnError: true,
    async onSuccess(reply: ApiResponse<unknown>) {
      invalidateAnalysis();
      await invalidate();
      onSuccess?.(reply);
    },
  });
}

type DayEdit = {
  /** Written "2025-12-22". */
  day: string;
  /** Lays her changes over the record that the server has by now: the whole of it goes out. */
  edit: (stored: DaySymptomRecord) => DaySymptomRecord;
};

export function useUpdateSymptoms(onSuccess?: (reply: ApiResponse<unknown>) => void) {
  const { getQueryData } = useQueryClient();
  const { setSymptoms } = useCalendarSymptoms();
  const { invalidate } = useInvalidateStories();
  const { invalidate: invalidateAnalysis } = useInvalidateAnalysis();
  return useFetchApiMutation({
    async mutationFn({ day, edit }: DayEdit) {
      const answer = await readBeforeWrite<Partial<HomeData>>(URLS.HOME).catch((failure) => {
        // Her cycle can't be told. How she feels is written down all the same, over what was known last.
        if (Number(getErrorCode(failure)) >= 500) return undefined;
        throw failure;
      });
      const home = getHomeToEdit(Date(day), answer, getQueryData<HomeData>(KEY));
      const record = edit(getDayInfo(home, Date(day)).symptoms);
      return { record, reply: await FetchApi.instance.post(URLS.UPDATE_SYMPTOMS, { [day]: record }) };
    },
    invalidates: [KEY, [URLS.ANALYSIS], [URLS.STORY_LIST]],
    invalidatesOnlyOnError: true,
    onSuccess({ record, reply }, { day }) {
      setSymptoms(Date(day).toFormat(DateFormat.API, true), record);
      invalidate();
      invalidateAnalysis();
      onSuccess?.(reply);
    },
  });
}

/** Shows a saved record at once, without asking the server again. */
export function useCalendarSymptoms() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();
  return {
    setSymptoms(dayKey: string, symptoms: DaySymptomRecord) {
      const hasDays = getQueryData<HomeData>(KEY)?.calendar.yearly !== undefined;
      setQueryData<HomeData>(KEY, ({ homepage, calendar }) => {
        const dayOfCycle = homepage.lastCycle?.dates?.[dayKey];
        if (dayOfCycle) dayOfCycle.symptoms = symptoms;
        // A calendar of this day alone would say that no other holds anything.
        if (dayOfCycle && !calendar.yearly) return;
        calendar.yearly ??= {};
        const day = calendar.yearly[dayKey];
        if (day) day.symptoms = symptoms;
        else calendar.yearly[dayKey] = { type: CyclePhase.Regular, symptoms };
      });
      // A fetch in flight may be older than the record, and would take it off the day again. And where no day was known,
      // the others would now seem to hold nothing.
      if (!hasDays || queryClient.isFetching({ queryKey: KEY }))
        queryClient.invalidateQueries({ queryKey: KEY });
    },
  };
}

/** Takes the groups that she has switched, by their ids. All that are off go out, as the server has them by now. */
export function useSaveSymptomSettingMutation(onSuccess?: Saved) {
  return useFetchApiMutation({
    async mutationFn(switched: Partial<Record<number, boolean>>) {
      const { homepage } = await readBeforeWrite<HomeData>(URLS.HOME, { requiredField: 'homepage' });
      const groups = homepage.symptoms;
      // Nobody knows which are off: all would be switched on.
      if (!groups?.length) throw new Error(getErrorText('SERVER_ERROR'));
      const inactive = groups.flatMap(({ id, isActive }) => ((switched[id] ?? isActive) ? [] : [id]));
      return FetchApi.instance.post(URLS.SYMPTOM_SETTING, { inactive_symptoms: inactive });
    },
    invalidates: [KEY],
    onSuccess,
  });
}
