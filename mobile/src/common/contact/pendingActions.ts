import { toBoolean } from '@mirvela/navigation';

type Id = number | string;

/** What she was about to do when a phone number was missing. In a link all of it is text. */
export type PendingAction = {
  categoryId?: Id;
  doctorVisitType?: Id;
  doctorId?: Id;
  productId?: Id;
  /** Goes on to the shop's checkout. */
  isECommerce?: unknown;
};

/**
 * What the clinic and the shop do for it. Each shows its own failures, and fails only where another try may help:
 * that the shop doesn't take a product on the list is no reason to stay.
 */
export type PendingActionHandlers = {
  createReservation: (visit: {
    categoryId: number;
    doctorVisitType: number;
  }) => Promise<{ data: { code: Id } }>;
  requestDoctorNotice: (doctor: { doctorId: Id }) => Promise<unknown>;
  addToWaitList: (product: { productId: Id }) => Promise<unknown>;
};

/** Where she goes from there. */
export type NextStep = { to: 'clinicCheckout'; reservationId: Id } | { to: 'shopCheckout' } | { to: 'back' };

const BACK: NextStep = { to: 'back' };

/** Carries out the first thing that waits for the number. */
export async function runPendingAction(
  { categoryId, doctorVisitType, doctorId, productId, isECommerce }: PendingAction,
  { createReservation, requestDoctorNotice, addToWaitList }: Partial<PendingActionHandlers>,
): Promise<NextStep> {
  if (categoryId && doctorVisitType) {
    if (!createReservation) return BACK;
    const visit = { categoryId: Number(categoryId), doctorVisitType: Number(doctorVisitType) };
    const { data } = await createReservation(visit);
    return { to: 'clinicCheckout', reservationId: data.code };
  }
  if (doctorId) await requestDoctorNotice?.({ doctorId });
  else if (productId) await addToWaitList?.({ productId });
  else if (toBoolean(isECommerce)) return { to: 'shopCheckout' };
  return BACK;
}
