import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { type OnSaved, QUERIES_WITH_SYMPTOMS } from './home';
import type { DaySymptomRecord } from './types';

/**
 * Replaces the symptoms of days, written as "2025-12-22". Changes from other devices are lost, unless the caller has
 * just read the records. `useEditLatestSymptomsMutation` keeps them.
 */
export const useUpdateSymptoms = (onSuccess?: OnSaved) =>
  useFetchApiMutation({
    mutationFn: (recordsByDay: Record<string, DaySymptomRecord>) =>
      FetchApi.instance.post(URLS.UPDATE_SYMPTOMS, recordsByDay),
    queriesToRefetch: QUERIES_WITH_SYMPTOMS,
    onSuccess,
  });

/**
 * Saves the ids of all inactive symptom groups. All other groups become active.
 * `useEditLatestSymptomSettingMutation` keeps changes from other devices.
 */
export const useSaveSymptomSettingMutation = (onSuccess?: OnSaved) =>
  useFetchApiMutation({
    mutationFn: (setting: { inactive_symptoms: number[] }) =>
      FetchApi.instance.post(URLS.SYMPTOM_SETTING, setting),
    queriesToRefetch: [[URLS.HOME]],
    onSuccess,
  });
