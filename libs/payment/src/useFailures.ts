import type { ParsedError } from '@mirvela/data/src/errors/errors';
import { useState } from 'react';

type Read = { data?: unknown; isError: boolean; error: ParsedError; refetch: () => unknown };

/**
 * What keeps a checkout from showing, and asks again for it. Only the first invoice does: when a later one fails, what
 * she has before her stays, and can't be paid for until there is an invoice again.
 */
export function useFailures(invoice: Read, others: Read[]) {
  const [hadInvoice, setHadInvoice] = useState(false);
  if (invoice.data && !hadInvoice) setHadInvoice(true);
  const failures = [...others, ...(hadInvoice ? [] : [invoice])].filter(
    ({ isError, data }) => isError && !data,
  );
  return {
    failure: failures[0],
    retry() {
      for (const { refetch } of failures) refetch();
    },
  };
}
