/*
 * Fixed string values for the console's visits, calls and seller orders, each set paired with a
 * type of the same name. The values of `OrderSortType` go to the server as they stand, so changing
 * a string changes the request, while renaming a key affects only the code.
 */
import type { ValueOf } from '../valueOf';

export const ReservationStatus = {
  START: 'start',
  PAYMENT_PENDING: 'payment_pending',
  PAYMENT_SUCCESS: 'payment_success',
  CHAT_START: 'chat_start',
  CHAT_END: 'chat_end',
  CANCELLED: 'cancelled',
  CANCELLATION_ERROR: 'cancellation_error',
  PAYMENT_FAILED: 'payment_failed',
  CHAT_END_ERROR: 'chat_end_error',
  CHAT_START_ERROR: 'chat_start_error',
  CHAT_RESUME_ERROR: 'chat_resume_error',
  CHAT_CREATED: 'chat_created',
  CHAT_CREATION_ERROR: 'chat_creation_error',
} as const;
export type ReservationStatus = ValueOf<typeof ReservationStatus>;

/**
 * The three strings also occur in `ReservationStatus`, so a payment status can be assigned to that
 * type, but not the other way round. Keep both in step.
 */
export const ConsolePaymentStatus = {
  PAYMENT_PENDING: 'payment_pending',
  PAYMENT_SUCCESS: 'payment_success',
  PAYMENT_FAILED: 'payment_failed',
} as const;
export type ConsolePaymentStatus = ValueOf<typeof ConsolePaymentStatus>;

/**
 * `useConsoleOrderActionMutation` accepts any object, so the compiler doesn't check that an action
 * uses one of these values.
 */
export const ActionOrder = {
  START: 'start',
  END: 'end',
  RESUME_A_CHAT_SESSION: 'resume',
  CANCEL: 'cancel',
} as const;
export type ActionOrder = ValueOf<typeof ActionOrder>;

export const OrderCallState = {
  PENDING: 'pending',
  STARTED: 'started',
  FINISHED: 'finished',
} as const;
export type OrderCallState = ValueOf<typeof OrderCallState>;

export const OrderCallEndReason = {
  CALLER_HANG_UP: 'caller_hang_up',
  CALLEE_HANG_UP: 'callee_hang_up',
  CALLEE_BUSY: 'callee_busy',
  CALLEE_NO_ANSWER: 'callee_no_answer',
  SERVER_FAULT: 'server_fault',
  DEADLINE_EXCEEDED: 'deadline_exceeded',
} as const;
export type OrderCallEndReason = ValueOf<typeof OrderCallEndReason>;

/**
 * The leading minus reverses the order, so `DESCEND` puts the latest payment first. The value is
 * also the last part of the order list's key: each sort order is cached separately, and
 * `useInvalidateOrders` matches only lists loaded with `DESCEND`.
 */
export const OrderSortType = {
  ASCEND: 'payment_success_date',
  DESCEND: '-payment_success_date',
} as const;
export type OrderSortType = ValueOf<typeof OrderSortType>;

export const SellerOrderShipmentType = {
  SNAPP_BOX: 'snapp_box',
  PODRO: 'podro',
} as const;
export type SellerOrderShipmentType = ValueOf<typeof SellerOrderShipmentType>;

export const SellerOrderState = {
  ASSIGNED: 'assigned',
  READY_TO_PICKUP: 'ready_to_pickup',
  PICKED_UP: 'picked_up',
} as const;
export type SellerOrderState = ValueOf<typeof SellerOrderState>;

export const SellerOrderPackageSize = {
  SMALL: 'small',
  LARGE: 'large',
} as const;
export type SellerOrderPackageSize = ValueOf<typeof SellerOrderPackageSize>;
