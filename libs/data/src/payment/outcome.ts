import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { FetchApiError, getErrorCode, isPermanentlyRejected } from '../errors/errors';
import { findErrorInBody } from '../errors/findErrorInBody';
import { getErrorText } from '../errors/getErrorText';
import type { CheckoutReservation } from '../telehealth/checkout';
import type { PatientReservation } from '../telehealth/visits';

/** A payment or a booking that must not happen twice. */
export type Order = {
  /** "visit" and "basket" are payments. "booking" is a reservation of a visit, which may be free. */
  kind: 'visit' | 'basket' | 'booking';
  /** The visit's code, the basket's id, or the id of the booked visit type. */
  id: string;
};

/**
 * An order whose request was sent. It is stored on the device, because the response may never arrive. Don't rename the
 * fields: the app couldn't read the orders that it has already stored.
 */
export type SubmittedOrder = Order & {
  /** When the request was sent: a timestamp of the server's clock, in milliseconds. */
  at: number;
  /**
   * The time at which the server accepted a payment that needed no bank page, for example from a wallet. The order may
   * be marked as paid only a moment later.
   */
  acceptedAt?: number;
  /** The user was sent to a bank's page to pay. */
  hasBank?: boolean;
  /** Full name of the doctor in a booking, as it is written in the list of visits. */
  doctor?: string;
};

/**
 * Loads a record. Throws if the response isn't a record, for example an error page. Otherwise a paid order would look
 * unpaid.
 */
async function fetchRecord<Body extends object>(path: string, params?: object): Promise<Partial<Body>> {
  const { data } = await FetchApi.instance.get<Body>(path, { params });
  if (!data || typeof data !== 'object' || findErrorInBody(data))
    throw new Error(getErrorText('SERVER_ERROR'));
  return data;
}

/** Milliseconds by which the clocks of two servers may differ. */
const CLOCK_TOLERANCE_MS = 5000;
const toTimestamp = (text?: string) => globalThis.Date.parse(text ?? '');

const fetchVisit = (visitCode: string) =>
  fetchRecord<CheckoutReservation>(URLS.TELEHEALTH_RESERVATION_DETAIL(visitCode));

/** Loads the code of a paid order, or nothing if the order is not paid. Each kind of order has its own request. */
const fetchPaidOrderCodeByKind: Record<
  Order['kind'],
  (order: SubmittedOrder) => Promise<string | null | undefined>
> = {
  async visit({ id }) {
    return (await fetchVisit(id)).paymentSuccessDate && id;
  },
  async basket({ id }) {
    type OrderCodeResponse = { saleorOrderCode?: string | null };
    return (await fetchRecord<OrderCodeResponse>(URLS.CHECKOUT_ID_TO_ORDER_CODE(id))).saleorOrderCode;
  },
  async booking({ at: sentAt, doctor: doctorName }) {
    type VisitListResponse = { results: PatientReservation[] };
    const { results = [] } = await fetchRecord<VisitListResponse>(URLS.TELEHEALTH_RESERVATIONS_LIST, {
      limit: 10,
    });
    return results.find(
      ({ paymentSuccessDate, doctorFirstName, doctorLastName }) =>
        toTimestamp(paymentSuccessDate) >= sentAt - CLOCK_TOLERANCE_MS &&
        (!doctorName || doctorName === `${doctorFirstName} ${doctorLastName}`),
    )?.code;
  },
};

/** Resolves to undefined instead of failing if the server responds with "not found" (404). */
async function undefinedIfNotFound<Body>(request: Promise<Body>) {
  try {
    return await request;
  } catch (error) {
    if (getErrorCode(error) === FetchApiError.NotFound) return undefined;
    throw error;
  }
}

/**
 * Loads the code of the paid visit or shop order, or undefined if the order is not paid. An order that the server
 * doesn't know (404) is not paid. All other errors are thrown, because the order may be paid then.
 */
export const fetchPaidOrderCode = async (order: SubmittedOrder): Promise<string | undefined> =>
  (await undefinedIfNotFound(fetchPaidOrderCodeByKind[order.kind](order))) || undefined;

/** Loads the id of a visit's type, or undefined if the visit no longer exists. */
export const fetchVisitTypeId = async (visitCode: string) =>
  (await undefinedIfNotFound(fetchVisit(visitCode)))?.visitTypes?.id;

/**
 * Whether a visit can't be paid any more, because it is already paid or the time to pay is over. The server then
 * rejects the request for its invoice.
 */
export const isVisitNoLongerPayable = (visitCode: string) =>
  FetchApi.instance.get(URLS.TELEHEALTH_CHECKOUT_INVOICE(visitCode)).then(() => false, isPermanentlyRejected);
