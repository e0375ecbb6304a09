import { sessionStorage, storage } from '@mirvela/core';
import type { Order, SentOrder } from '@mirvela/data/src/payment/outcome';
import type { UserVoucher } from '@mirvela/data/src/payment/types';

/** What is paid for on a page. */
export type Purchase = {
  /** By its `getOrderKey`. */
  order: string;
  /** With whom a visit is booked. */
  doctor?: string;
  /** What lies in a basket, which stays the same one for months. */
  contents?: string;
};

/** How she wants to pay for it. */
export type StoredChoices = Purchase & {
  /** When she last had them before her, by the server's clock. */
  at: number;
  gatewayName?: string;
  wallets: string[];
  discountCode?: string;
  /** Absent when the code was typed. */
  voucher?: UserVoucher;
};

type Kept = {
  /** Sent, and not known to be paid or given up. */
  sent: SentOrder[];
  /** The latest first. */
  choices: StoredChoices[];
};

export const getOrderKey = ({ kind, id }: Order) => `${kind} ${id}`;

/** Who uses the device after her gets nothing of hers. */
const keyOf = (account: string) => `PAYMENTS:${account}` as const;

function parse(text?: string | null): Kept {
  try {
    const { sent, choices } = JSON.parse(text ?? '{}');
    return { sent: Array.isArray(sent) ? sent : [], choices: Array.isArray(choices) ? choices : [] };
  } catch {
    return { sent: [], choices: [] };
  }
}

const nothing = () => undefined;

const readKept = async (account: string): Promise<Kept> =>
  parse(await storage.getItem(keyOf(account)).catch(nothing));

let writes: Promise<unknown> = Promise.resolve();

/** Changes what is kept, one change after the other: another tab may have written meanwhile. */
function change(account: string, edit: (kept: Kept) => Partial<Kept>) {
  writes = writes.then(async () => {
    const kept = await readKept(account);
    await storage.setItem(keyOf(account), JSON.stringify({ ...kept, ...edit(kept) })).catch(nothing);
  });
  return writes;
}

const without = (orders: SentOrder[], key: string) => orders.filter((order) => getOrderKey(order) !== key);

/**
 * Each tab remembers what it has sent itself: of two that pay for one basket the second one, back from its bank, still
 * has to learn which order that has become.
 */
const readOwn = (account: string) => parse(sessionStorage.getItem(keyOf(account))).sent;
const writeOwn = (account: string, sent: SentOrder[]) =>
  sessionStorage.setItem(keyOf(account), JSON.stringify({ sent }));

export async function getSentOrders(account: string): Promise<SentOrder[]> {
  await writes;
  const { sent } = await readKept(account);
  const known = sent.map(getOrderKey);
  return [...sent, ...readOwn(account).filter((order) => !known.includes(getOrderKey(order)))];
}

/** What was sent last for an order. */
export const findSentOrder = async (account: string, order: Order) =>
  (await getSentOrders(account)).find((sent) => getOrderKey(sent) === getOrderKey(order));

export function saveSentOrder(account: string, order: SentOrder) {
  const key = getOrderKey(order);
  writeOwn(account, [...without(readOwn(account), key), order]);
  return change(account, ({ sent }) => ({ sent: [...without(sent, key), order] }));
}

export function removeSentOrder(account: string, order: Order) {
  const key = getOrderKey(order);
  writeOwn(account, without(readOwn(account), key));
  return change(account, ({ sent }) => ({ sent: without(sent, key) }));
}

/** For what is paid or given up: what she chose for it goes along. */
export function removeOrderAndChoices(account: string, order: Order) {
  removeSentOrder(account, order);
  const key = getOrderKey(order);
  return change(account, ({ choices }) => {
    const doctor = choices.find((item) => item.order === key)?.doctor;
    return { choices: choices.filter((item) => item.order !== key && !(doctor && item.doctor === doctor)) };
  });
}

/** Orders whose choices are kept. */
const MOST = 5;

export async function getStoredChoices(account: string) {
  await writes;
  return (await readKept(account)).choices;
}

export const saveChoices = (account: string, chosen: StoredChoices) =>
  change(account, ({ choices }) => ({
    choices: [chosen, ...choices.filter(({ order }) => order !== chosen.order)].slice(0, MOST),
  }));

/** She leaves their page. What has been forgotten by then stays so. */
export const updateChoicesTime = (account: string, order: string, at: number) =>
  change(account, ({ choices }) => ({
    choices: choices.map((item) => (item.order === order ? { ...item, at } : item)),
  }));
