import { getErrorCode, isDefinitiveRejection, type ParsedError } from '@mirvela/data/src/errors/errors';
import { errorText } from '@mirvela/data/src/errors/texts';
import type { CheckoutSummary } from '@mirvela/data/src/payment/types';
import { toList } from '@mirvela/data/src/query/toList';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import i18n, { Namespace } from '@mirvela/i18n';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { InvoiceChoices, PaymentChoices } from './usePaymentChoices';

type Read = {
  data?: CheckoutSummary;
  isLoading: boolean;
  isRefetching: boolean;
  isError: boolean;
  error: ParsedError;
  refetch: (options?: { throwOnError?: boolean }) => Promise<{ data?: CheckoutSummary }>;
};

/** Asks for the invoice with other choices, in silence. */
type Ask = (wish: {
  discountCode?: string;
  paymentParameter: string[];
}) => Promise<ApiResponse<CheckoutSummary>>;

const numberOf = (amount: unknown) =>
  typeof amount === 'string' && amount.trim() ? Number(amount) : (amount as number);

/** An invoice by which something can be paid. Without its amounts it is none. */
export function parseInvoice(data?: CheckoutSummary): CheckoutSummary | undefined {
  if (!data) return undefined;
  const payableAmount = numberOf(data.payableAmount);
  const originalAmount = numberOf(data.originalAmount);
  if (!Number.isFinite(payableAmount) || !Number.isFinite(originalAmount)) return undefined;
  return { ...data, items: toList(data.items), payableAmount, originalAmount };
}

const BROKEN = 500;
/** What lacks its amounts. */
const UNPAYABLE = { response: { status: BROKEN } };

/** Haste, a dead line and a late answer blame nothing that she has chosen. Nor does a breakdown, once there was an invoice. */
const blamesChoices = (failure: unknown, isFirst: boolean) =>
  isDefinitiveRejection(failure) || (isFirst && getErrorCode(failure) === BROKEN);

/** What is left of her choices, and what had to go. */
type Kept = { wish: InvoiceChoices; leftOut: 'WALLET' | 'CODE' | 'BOTH' };

/** What is left of her choices without the one that may be to blame, and at last without any. */
const lighter = ({ wallets, discount }: InvoiceChoices): InvoiceChoices[] =>
  wallets.length && discount ? [{ wallets: [], discount }, { wallets }, { wallets: [] }] : [{ wallets: [] }];

/**
 * The invoice for her choices. These are a wish: what keeps her from having one is left out, and that stands beside the
 * amount. When nothing of that helps, the choices aren't to blame, and stay.
 */
export function useInvoice(choices: PaymentChoices, read: Read, ask: Ask) {
  const { wallets, discount } = choices;
  const data = useMemo(() => parseInvoice(read.data), [read.data]);
  const [isFirst, setFirst] = useState(true);
  if (data && isFirst) setFirst(false);
  // What a code from an earlier visit to the page is worth, the invoice says anew.
  if (data && discount && discount.appliedDiscountAmount === undefined)
    choices.setDiscount({ ...discount, appliedDiscountAmount: data.discountAmount ?? 0 });

  const isUnpayable = !read.isLoading && !read.isError && !data;
  const error = isUnpayable
    ? { message: errorText('SERVER_ERROR'), code: BROKEN, source: UNPAYABLE }
    : read.error;
  const failure = isUnpayable || read.isError ? error.source : undefined;

  const [judged, setJudged] = useState<unknown>();
  const [kept, setKept] = useState<Kept>();
  const hasChosen = wallets.length > 0 || discount !== undefined;
  const isJudging = hasChosen && failure !== judged && blamesChoices(failure, isFirst);

  /** What keeps her from having an invoice for these choices. */
  async function failureOf(wish: InvoiceChoices): Promise<unknown> {
    try {
      const reply = await ask({
        discountCode: wish.discount?.discountCode,
        paymentParameter: wish.wallets,
      });
      return parseInvoice(reply.data) ? undefined : UNPAYABLE;
    } catch (other) {
      return other;
    }
  }

  const judge = useEffectEvent(async (isCurrent: () => boolean): Promise<Kept | undefined> => {
    for (const wish of lighter({ wallets, discount })) {
      const other = await failureOf(wish);
      if (blamesChoices(other, true)) continue;
      if (other) return undefined;
      // The server may have broken down by itself, and do so no more. What it says to the same choices by now counts.
      const isOver =
        !isDefinitiveRejection(failure) && getErrorCode(await failureOf({ wallets, discount })) !== BROKEN;
      if (isOver) {
        if (isCurrent()) await read.refetch();
        return undefined;
      }
      const [hasWallets, hasCode] = [wish.wallets.length === wallets.length, wish.discount === discount];
      return { wish, leftOut: hasWallets ? 'CODE' : hasCode ? 'WALLET' : 'BOTH' };
    }
    return undefined;
  });
  const keep = useEffectEvent((what: Kept) => {
    setKept(what);
    choices.keepOnly(what.wish);
  });
  useEffect(() => {
    if (!isJudging) return;
    let isCurrent = true;
    judge(() => isCurrent)
      .then((found) => isCurrent && found && keep(found))
      .finally(() => isCurrent && setJudged(failure));
    return () => {
      isCurrent = false;
    };
  }, [isJudging, failure]);

  // The list of wallets is made anew also when a method is chosen.
  const isAsKept =
    kept?.wish.wallets.join() === wallets.join() &&
    kept.wish.discount?.discountCode === discount?.discountCode;
  return {
    data,
    /** Says what the amount has been worked out without, until she chooses anew. */
    notice: isAsKept ? i18n.t(`LEFT_OUT.${kept.leftOut}`, { ns: Namespace.Payment }) : undefined,
    /** There has been none on this page yet. */
    isFirst,
    isLoading: read.isLoading || isJudging,
    isRefetching: read.isRefetching || isJudging,
    isError: failure !== undefined && !isJudging,
    error,
    refetch: read.refetch,
  };
}
