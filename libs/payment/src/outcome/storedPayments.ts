import { safeSessionStorage, storage } from '@mirvela/core';
import type { Order, SubmittedOrder } from '@mirvela/data/src/payment/outcome';
import type { UserVoucher } from '@mirvela/data/src/payment/types';

/** The visit or the basket that a payment page is for. */
export type PurchaseInfo = {
  /** The result of `getOrderKey`, such as "visit 123". */
  orderKey: string;
  doctorName?: string;
  /** The ID and quantity of each line. They can change, while the basket keeps its own ID for months. */
  basketContents?: string;
};

/**
 * The payment method, wallets and discount code that the user has chosen for a purchase. Don't rename the fields,
 * because they are stored on the device.
 */
export type StoredPaymentChoices = {
  /** The `orderKey` of the purchase. */
  order: string;
  /** The `doctorName` of the purchase. */
  doctor?: string;
  /** The `basketContents` of the purchase. */
  contents?: string;
  /** The time when the user last saw these choices, in milliseconds by the server's clock. */
  at: number;
  gatewayName?: string;
  /** The `paymentParameter` of each selected wallet. */
  wallets: string[];
  discountCode?: string;
  /** Missing or null if the user typed the code instead of picking a voucher. */
  voucher?: UserVoucher | null;
};

/** Don't rename the fields, because they are stored on the device. */
type StoredPayments = {
  /** Orders for which a payment or booking request was sent and whose result isn't known yet. */
  sent: SubmittedOrder[];
  /** The payment choices for each purchase, newest first. */
  choices: StoredPaymentChoices[];
};

export const getOrderKey = ({ kind, id }: Order) => `${kind} ${id}`;

/** Each account has its own key. Otherwise the next user of this device would see these payments. */
const getStorageKey = (accountId: string) => `PAYMENTS:${accountId}` as const;

const isSubmittedOrder = (entry?: Partial<SubmittedOrder> | null) => Boolean(entry?.kind && entry.id);
const areValidChoices = (entry?: Partial<StoredPaymentChoices> | null) =>
  Boolean(entry?.order && Array.isArray(entry.wallets));

/** Skips damaged entries. Otherwise a single one would make every update fail, and no payment could be sent. */
function parsePayments(json?: string | null): StoredPayments {
  try {
    const { sent, choices } = JSON.parse(json ?? '{}');
    return {
      sent: Array.isArray(sent) ? sent.filter(isSubmittedOrder) : [],
      choices: Array.isArray(choices) ? choices.filter(areValidChoices) : [],
    };
  } catch {
    return { sent: [], choices: [] };
  }
}

const ignoreError = () => undefined;

const readPayments = async (accountId: string): Promise<StoredPayments> =>
  parsePayments(await storage.getItem(getStorageKey(accountId)).catch(ignoreError));

let pendingUpdate: Promise<unknown> = Promise.resolve();

/** Runs updates one after the other. Each one reads the storage again, because another tab may have changed it. */
function updateStoredPayments(
  accountId: string,
  getChanges: (payments: StoredPayments) => Partial<StoredPayments>,
) {
  const update = pendingUpdate.then(async () => {
    const payments = await readPayments(accountId);
    await storage
      .setItem(getStorageKey(accountId), JSON.stringify({ ...payments, ...getChanges(payments) }))
      .catch(ignoreError);
  });
  // A failed update must not block the next ones.
  pendingUpdate = update.catch(ignoreError);
  return update;
}

const withoutOrder = (orders: SubmittedOrder[], orderKey: string) =>
  orders.filter((order) => getOrderKey(order) !== orderKey);

/**
 * Each tab also keeps its own list of sent orders. If two tabs pay for the same basket, the first one removes the order
 * from the shared storage when it is paid. The second tab still needs the order to find its result.
 */
const readOrdersOfTab = (accountId: string) =>
  parsePayments(safeSessionStorage.getItem(getStorageKey(accountId))).sent;
const saveOrdersOfTab = (accountId: string, submittedOrders: SubmittedOrder[]) =>
  safeSessionStorage.setItem(getStorageKey(accountId), JSON.stringify({ sent: submittedOrders }));

export async function getSubmittedOrders(accountId: string): Promise<SubmittedOrder[]> {
  await pendingUpdate;
  const { sent: sharedOrders } = await readPayments(accountId);
  const sharedKeys = sharedOrders.map(getOrderKey);
  return [
    ...sharedOrders,
    ...readOrdersOfTab(accountId).filter((order) => !sharedKeys.includes(getOrderKey(order))),
  ];
}

export const findSubmittedOrder = async (accountId: string, order: Order) =>
  (await getSubmittedOrders(accountId)).find((sentOrder) => getOrderKey(sentOrder) === getOrderKey(order));

export function saveSubmittedOrder(accountId: string, order: SubmittedOrder) {
  const orderKey = getOrderKey(order);
  saveOrdersOfTab(accountId, [...withoutOrder(readOrdersOfTab(accountId), orderKey), order]);
  return updateStoredPayments(accountId, ({ sent: orders }) => ({
    sent: [...withoutOrder(orders, orderKey), order],
  }));
}

export function removeSubmittedOrder(accountId: string, order: Order) {
  const orderKey = getOrderKey(order);
  saveOrdersOfTab(accountId, withoutOrder(readOrdersOfTab(accountId), orderKey));
  return updateStoredPayments(accountId, ({ sent: orders }) => ({ sent: withoutOrder(orders, orderKey) }));
}

/**
 * Call this when an order is paid or has expired. It also removes the choices for other visits to the same doctor.
 * Otherwise the next visit to that doctor would restore them.
 */
export function removeStoredOrderAndChoices(accountId: string, order: Order) {
  removeSubmittedOrder(accountId, order);
  const orderKey = getOrderKey(order);
  return updateStoredPayments(accountId, ({ choices: allChoices }) => {
    const doctorName = allChoices.find((choices) => choices.order === orderKey)?.doctor;
    return {
      choices: allChoices.filter(
        (choices) => choices.order !== orderKey && !(doctorName && choices.doctor === doctorName),
      ),
    };
  });
}

const MAX_STORED_CHOICES = 5;

export async function getStoredChoices(accountId: string) {
  await pendingUpdate;
  return (await readPayments(accountId)).choices;
}

export const saveChoices = (accountId: string, newChoices: StoredPaymentChoices) =>
  updateStoredPayments(accountId, ({ choices }) => ({
    choices: [newChoices, ...choices.filter(({ order }) => order !== newChoices.order)].slice(
      0,
      MAX_STORED_CHOICES,
    ),
  }));

/**
 * Saves when the user last saw the choices for an order. Call this when the user leaves the payment page. Choices that
 * were removed in the meantime stay removed.
 */
export const updateChoicesLastSeenAt = (accountId: string, orderKey: string, lastSeenAt: number) =>
  updateStoredPayments(accountId, ({ choices: allChoices }) => ({
    choices: allChoices.map((choices) =>
      choices.order === orderKey ? { ...choices, at: lastSeenAt } : choices,
    ),
  }));
