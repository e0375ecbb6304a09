import { parseBooleanParam } from '@mirvela/navigation';

type Id = number | string;

/** The action that the user started before the app asked for a phone number. Values from a link are strings. */
export type PendingAction = {
  categoryId?: Id;
  doctorVisitType?: Id;
  doctorId?: Id;
  productId?: Id;
  /** Whether the user was on the way to the shop's checkout. In a link, this is a string such as "true". */
  isECommerce?: unknown;
};

/**
 * Functions of the clinic and the shop that run the actions. They show their own error messages. The promise
 * rejects only after errors for which a retry can help: the user then stays on the current screen. After all other
 * errors it resolves, and the user continues.
 */
export type PendingActionHandlers = {
  /** Resolves with the reservation. Its id is called `code`. */
  createReservation: (visit: {
    categoryId: number;
    doctorVisitType: number;
  }) => Promise<{ data: { code: Id } }>;
  /** Asks the server to notify the user when the doctor is online. */
  notifyWhenDoctorIsOnline: (doctor: { doctorId: Id }) => Promise<unknown>;
  addToWaitList: (product: { productId: Id }) => Promise<unknown>;
};

export type NextStep = { to: 'clinicCheckout'; reservationId: Id } | { to: 'shopCheckout' } | { to: 'back' };

const GO_BACK: NextStep = { to: 'back' };

/** Runs the pending action. If there are several, runs only the first one. */
export async function runPendingAction(
  { categoryId, doctorVisitType, doctorId, productId, isECommerce: isShopCheckout }: PendingAction,
  { createReservation, notifyWhenDoctorIsOnline, addToWaitList }: Partial<PendingActionHandlers>,
): Promise<NextStep> {
  if (categoryId && doctorVisitType) {
    if (!createReservation) return GO_BACK;
    const visit = { categoryId: Number(categoryId), doctorVisitType: Number(doctorVisitType) };
    const { code: reservationId } = (await createReservation(visit)).data;
    return { to: 'clinicCheckout', reservationId };
  }
  if (doctorId) await notifyWhenDoctorIsOnline?.({ doctorId });
  else if (productId) await addToWaitList?.({ productId });
  else if (parseBooleanParam(isShopCheckout)) return { to: 'shopCheckout' };
  return GO_BACK;
}
