/*
 * Defines the telehealth API's string constants, each as a constant object and a type with the
 * same name, so one import serves for values and annotations. `as const` keeps the literal
 * strings; without it, `ValueOf` would widen each type to `string`.
 */
import type { ValueOf } from '../valueOf';

export const DoctorVisitType = {
  CHAT: 'chat',
  PHONE: 'phone',
  INSTANT: 'instant',
} as const;
export type DoctorVisitType = ValueOf<typeof DoctorVisitType>;

export const SessionStatus = {
  Finished: 'finished',
  Canceled: 'canceled',
  Chatting: 'chatting',
  WaitingForDoctor: 'waiting_for_doctor',
  Archived: 'archived',
} as const;
export type SessionStatus = ValueOf<typeof SessionStatus>;

/**
 * Has the same strings as `SessionStatus` except 'archived', so its values fit where a
 * `SessionStatus` is expected, but not the other way round.
 */
export const ReservationSessionStatus = {
  FINISHED: 'finished',
  CANCELED: 'canceled',
  WAITING_FOR_DOCTOR: 'waiting_for_doctor',
  CHATTING: 'chatting',
} as const;
export type ReservationSessionStatus = ValueOf<typeof ReservationSessionStatus>;

export const DoctorType = {
  MedicalTeam: 'medical_team',
  CommunityDoctors: 'community_doctors',
  TelehealthDoctors: 'telehealth_doctors',
} as const;
export type DoctorType = ValueOf<typeof DoctorType>;

export const ReservationStatusType = {
  Active: 'active',
  All: '',
  Ended: 'ended',
} as const;
export type ReservationStatusType = ValueOf<typeof ReservationStatusType>;

export const ItemsSortType = {
  OLDEST: 'oldest',
  NEWEST: 'newest',
} as const;
export type ItemsSortType = ValueOf<typeof ItemsSortType>;

export const TelehealthDiscountType = {
  Percentage: 'percentage',
  Fixed: 'fixed',
} as const;
export type TelehealthDiscountType = ValueOf<typeof TelehealthDiscountType>;

/**
 * Compare with these constants, not with key names: `MultipleChoiceFilter` is 'ChoiceInFilter' and
 * `ModelMultipleChoiceFilter` is 'NumberInFilter'.
 */
export const FilterTypes = {
  ChoiceFilter: 'ChoiceFilter',
  MultipleChoiceFilter: 'ChoiceInFilter',
  ModelMultipleChoiceFilter: 'NumberInFilter',
  NumberFilter: 'NumberFilter',
  BooleanFilter: 'BooleanFilter',
} as const;
export type FilterTypes = ValueOf<typeof FilterTypes>;
