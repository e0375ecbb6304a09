import { storage } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';

export const COMMUNITY_TERMS_STORAGE = {
  KEY: 'community_terms',
  /** An old value that only earlier versions stored. It contains no account id, so it counts as not accepted. */
  VALUE: 'agreed',
} as const;

type AccountId = AccountProfile['accountId'];

/**
 * Returns the ids of the accounts that accepted the terms on this device. Returns an empty list if the stored value is
 * damaged or comes from an earlier version.
 */
async function readAccountsWithAcceptedTerms(): Promise<unknown[]> {
  const storedValue = await storage.getItem(COMMUNITY_TERMS_STORAGE.KEY);
  try {
    const accountIds: unknown = JSON.parse(storedValue ?? '');
    return Array.isArray(accountIds) ? accountIds : [];
  } catch {
    return [];
  }
}

export const hasAcceptedTerms = async (id: AccountId) => (await readAccountsWithAcceptedTerms()).includes(id);

export async function acceptTerms(id: AccountId) {
  const accountIds = await readAccountsWithAcceptedTerms();
  if (!accountIds.includes(id))
    await storage.setItem(COMMUNITY_TERMS_STORAGE.KEY, JSON.stringify([...accountIds, id]));
}
