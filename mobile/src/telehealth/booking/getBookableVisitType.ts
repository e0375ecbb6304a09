import type { TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';

type DoctorOffer = Pick<TelehealthDoctorDetail, 'isOnline' | 'visitTypes'>;

/**
 * Returns the visit type that the user has chosen. If the doctor offers only one visit type, returns that one. Returns
 * `undefined` if the visit type can't be booked now, for example because the doctor is offline.
 */
export function getBookableVisitType({ isOnline, visitTypes = [] }: DoctorOffer, chosenId?: number) {
  const selectedId = visitTypes.length === 1 ? visitTypes[0]?.id : chosenId;
  return isOnline ? visitTypes.find(({ id, isActive }) => isActive && id === selectedId) : undefined;
}
