import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { FetchApiError, getErrorCode, isDefinitiveRejection } from '../errors/errors';
import { findErrorInBody } from '../errors/findErrorInBody';
import { getErrorText } from '../errors/getErrorText';
import type { CheckoutReservation } from '../telehealth/checkout';
import type { PatientReservation } from '../telehealth/visits';

/** Something that must take effect once. */
export type Order = {
  /** A visit or a basket that is paid for, or the booking of a visit that may be free and then needs no payment. */
  kind: 'visit' | 'basket' | 'booking';
  /** The visit's code, the basket's id, or the id of the visit type. */
  id: string;
};

/** One for which a request has gone out, whose answer may get lost. */
export type SentOrder = Order & {
  /** When it was sent, by the server's clock. */
  at: number;
  /** When the server took the payment without a bank, by its own clock: the order may be there a moment later. */
  acceptedAt?: number;
  /** She was sent on to a bank. */
  hasBank?: boolean;
  /** With whom the visit was booked, as lists of visits name her. */
  doctor?: string;
};

/** Reads a record. What a host answers in a server's place, a page for one, says nothing about a payment. */
async function readRecord<Body extends object>(path: string, params?: object): Promise<Partial<Body>> {
  const { data } = await FetchApi.instance.get<Body>(path, { params });
  if (!data || typeof data !== 'object' || findErrorInBody(data)) throw new Error(getErrorText('SERVER_ERROR'));
  return data;
}

/** The clocks of two servers may be this far apart. */
const LEEWAY = 5000;
const momentOf = (text?: string) => globalThis.Date.parse(text ?? '');

const readVisit = (code: string) => readRecord<CheckoutReservation>(URLS.TELEHEALTH_RESERVATION_DETAIL(code));

const READERS: Record<Order['kind'], (order: SentOrder) => Promise<string | null | undefined>> = {
  async visit({ id }) {
    return (await readVisit(id)).paymentSuccessDate && id;
  },
  async basket({ id }) {
    type Reply = { saleorOrderCode?: string | null };
    return (await readRecord<Reply>(URLS.CHECKOUT_ID_TO_ORDER_CODE(id))).saleorOrderCode;
  },
  async booking({ at, doctor }) {
    type Reply = { results: PatientReservation[] };
    const { results = [] } = await readRecord<Reply>(URLS.TELEHEALTH_RESERVATIONS_LIST, { limit: 10 });
    return results.find(
      ({ paymentSuccessDate, doctorFirstName, doctorLastName }) =>
        momentOf(paymentSuccessDate) >= at - LEEWAY &&
        (!doctor || doctor === `${doctorFirstName} ${doctorLastName}`),
    )?.code;
  },
};

/** What a server says, or nothing where it knows of no such thing. */
async function whereKnown<Said>(reading: Promise<Said>) {
  try {
    return await reading;
  } catch (failure) {
    if (getErrorCode(failure) === FetchApiError.NotFound) return undefined;
    throw failure;
  }
}

/**
 * Reads what became of an order: the code of the paid visit or of the shop's order, or nothing while it isn't paid.
 * Fails when that can't be known. What no server knows of, nobody has paid for.
 */
export const fetchPaidOrderCode = async (order: SentOrder): Promise<string | undefined> =>
  (await whereKnown(READERS[order.kind](order))) || undefined;

/** The id of the visit type that was booked under a code. A visit that is gone has none. */
export const fetchVisitTypeId = async (code: string) => (await whereKnown(readVisit(code)))?.visitTypes?.id;

/** Whether the clinic refuses to say what a visit costs: it can't be paid any more. */
export const isVisitNoLongerPayable = (code: string) =>
  FetchApi.instance.get(URLS.TELEHEALTH_CHECKOUT_INVOICE(code)).then(() => false, isDefinitiveRejection);
