import type { TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';

type Offers = Pick<TelehealthDoctorDetail, 'isOnline' | 'visitTypes'>;

/**
 * The visit that she would book, as the doctor's record has it now: the one she chose, or the only one there is. What
 * is no longer offered is no choice.
 */
export function getSelectedVisitType({ isOnline, visitTypes = [] }: Offers, choice?: number) {
  const wanted = visitTypes.length === 1 ? visitTypes[0]?.id : choice;
  return isOnline ? visitTypes.find(({ id, isActive }) => isActive && id === wanted) : undefined;
}
