import { getErrorCode, isPermanentlyRejected, type ParsedError } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { CheckoutSummary } from '@mirvela/data/src/payment/types';
import { toList } from '@mirvela/data/src/query/toList';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import i18n, { Namespace } from '@mirvela/i18n';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { InvoiceChoices, PaymentChoices } from './usePaymentChoices';

type InvoiceQuery = {
  data?: CheckoutSummary;
  isLoading: boolean;
  isRefetching: boolean;
  isError: boolean;
  error: ParsedError;
  refetch: (options?: { throwOnError?: boolean }) => Promise<{ data?: CheckoutSummary }>;
};

/** Requests an invoice for any wallets and discount code. It must not show a toast if the request fails. */
type FetchInvoice = (parameters: {
  discountCode?: string;
  /** Identifies each selected wallet, such as "use_wallet". */
  paymentParameter: string[];
}) => Promise<ApiResponse<CheckoutSummary>>;

const toNumber = (amount: unknown) =>
  typeof amount === 'string' && amount.trim() ? Number(amount) : (amount as number);

/** Converts the amounts to numbers. Returns `undefined` if one is missing, because such an invoice can't be paid. */
export function parseInvoice(data?: CheckoutSummary): CheckoutSummary | undefined {
  if (!data) return undefined;
  const payableAmount = toNumber(data.payableAmount);
  const originalAmount = toNumber(data.originalAmount);
  if (!Number.isFinite(payableAmount) || !Number.isFinite(originalAmount)) return undefined;
  return { ...data, items: toList(data.items), payableAmount, originalAmount };
}

const SERVER_ERROR_STATUS = 500;
/** An invoice without amounts is handled like a server error. */
const MISSING_AMOUNTS_ERROR = { response: { status: SERVER_ERROR_STATUS } };

/**
 * Whether the selected wallets or the discount code may have caused an error. Timeouts, connection errors, rate limits
 * and an expired session have other causes. A server error counts only if no invoice has loaded yet.
 */
const mayBeCausedByWalletsOrCode = (error: unknown, hasNoInvoiceLoadedYet: boolean) =>
  isPermanentlyRejected(error) || (hasNoInvoiceLoadedYet && getErrorCode(error) === SERVER_ERROR_STATUS);

/** The reduced choices that the server has accepted, and what was removed from the user's original choices. */
type AcceptedChoices = { choices: InvoiceChoices; removed: 'WALLET' | 'CODE' | 'BOTH' };

/** The combinations to try after an error: without wallets, without the discount code, then without both. */
const getReducedChoices = ({ selectedWallets, discount }: InvoiceChoices): InvoiceChoices[] =>
  selectedWallets.length && discount
    ? [{ selectedWallets: [], discount }, { selectedWallets }, { selectedWallets: [] }]
    : [{ selectedWallets: [] }];

/**
 * Returns the invoice for the user's choices. If the server rejects a wallet or the discount code, the hook removes it
 * and returns a notice about that. If the request fails without them as well, the choices stay as they are.
 */
export function useInvoice(choices: PaymentChoices, query: InvoiceQuery, fetchInvoice: FetchInvoice) {
  const { selectedWallets, discount } = choices;
  const data = useMemo(() => parseInvoice(query.data), [query.data]);
  const [hasNoInvoiceLoadedYet, setHasNoInvoiceLoadedYet] = useState(true);
  if (data && hasNoInvoiceLoadedYet) setHasNoInvoiceLoadedYet(false);
  // A discount code that was restored from storage has no amount yet.
  if (data && discount && discount.appliedDiscountAmount === undefined)
    choices.setDiscount({ ...discount, appliedDiscountAmount: data.discountAmount ?? 0 });

  const lacksAmounts = !query.isLoading && !query.isError && !data;
  const error = lacksAmounts
    ? { message: getErrorText('SERVER_ERROR'), code: SERVER_ERROR_STATUS, source: MISSING_AMOUNTS_ERROR }
    : query.error;
  const originalError = lacksAmounts || query.isError ? error.source : undefined;

  const [checkedError, setCheckedError] = useState<unknown>();
  const [acceptedChoices, setAcceptedChoices] = useState<AcceptedChoices>();
  const hasChoices = selectedWallets.length > 0 || discount !== undefined;
  const isRetryingWithFewerChoices =
    hasChoices &&
    originalError !== checkedError &&
    mayBeCausedByWalletsOrCode(originalError, hasNoInvoiceLoadedYet);

  /** Requests an invoice for these choices and returns the error, or `undefined` if the invoice can be paid. */
  async function getInvoiceError(testedChoices: InvoiceChoices): Promise<unknown> {
    try {
      const response = await fetchInvoice({
        discountCode: testedChoices.discount?.discountCode,
        paymentParameter: testedChoices.selectedWallets,
      });
      return parseInvoice(response.data) ? undefined : MISSING_AMOUNTS_ERROR;
    } catch (requestError) {
      return requestError;
    }
  }

  const findAcceptedChoices = useEffectEvent(
    async (isCurrent: () => boolean): Promise<AcceptedChoices | undefined> => {
      for (const reducedChoices of getReducedChoices({ selectedWallets, discount })) {
        const errorWithReducedChoices = await getInvoiceError(reducedChoices);
        if (mayBeCausedByWalletsOrCode(errorWithReducedChoices, true)) continue;
        if (errorWithReducedChoices) return undefined;
        // A server error may have been temporary. Try the user's own choices again before removing any of them.
        const hasServerRecovered =
          !isPermanentlyRejected(originalError) &&
          getErrorCode(await getInvoiceError({ selectedWallets, discount })) !== SERVER_ERROR_STATUS;
        if (hasServerRecovered) {
          if (isCurrent()) await query.refetch();
          return undefined;
        }
        const [keepsWallets, keepsCode] = [
          reducedChoices.selectedWallets.length === selectedWallets.length,
          reducedChoices.discount === discount,
        ];
        return { choices: reducedChoices, removed: keepsWallets ? 'CODE' : keepsCode ? 'WALLET' : 'BOTH' };
      }
      return undefined;
    },
  );
  const applyAcceptedChoices = useEffectEvent((newChoices: AcceptedChoices) => {
    setAcceptedChoices(newChoices);
    choices.setInvoiceChoices(newChoices.choices);
  });
  useEffect(() => {
    if (!isRetryingWithFewerChoices) return;
    let isCurrent = true;
    findAcceptedChoices(() => isCurrent)
      .then((newChoices) => isCurrent && newChoices && applyAcceptedChoices(newChoices))
      .finally(() => isCurrent && setCheckedError(originalError));
    return () => {
      isCurrent = false;
    };
  }, [isRetryingWithFewerChoices, originalError]);

  // Compare the wallets by value: choosing a payment method can create a new array with the same content.
  const areAcceptedChoicesInUse =
    acceptedChoices?.choices.selectedWallets.join() === selectedWallets.join() &&
    acceptedChoices.choices.discount?.discountCode === discount?.discountCode;
  return {
    data,
    /** Says which choice was removed from the invoice. Disappears when the user changes the choices. */
    removedChoicesNotice: areAcceptedChoicesInUse
      ? i18n.t(`LEFT_OUT.${acceptedChoices.removed}`, { ns: Namespace.Payment })
      : undefined,
    hasNoInvoiceLoadedYet,
    isLoading: query.isLoading || isRetryingWithFewerChoices,
    isRefetching: query.isRefetching || isRetryingWithFewerChoices,
    isError: originalError !== undefined && !isRetryingWithFewerChoices,
    error,
    refetch: query.refetch,
  };
}
