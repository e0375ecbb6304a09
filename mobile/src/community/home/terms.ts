import { storage } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';

export const COMMUNITY_TERMS_STORAGE = {
  KEY: 'community_terms',
  /** What earlier versions stored. It names no account. */
  VALUE: 'agreed',
} as const;

type AccountId = AccountProfile['accountId'];

/** The accounts that have agreed on this device, in order. Whatever isn't a list names none. */
async function readAgreed(): Promise<unknown[]> {
  const stored = await storage.getItem(COMMUNITY_TERMS_STORAGE.KEY);
  try {
    const ids: unknown = JSON.parse(stored ?? '');
    return Array.isArray(ids) ? ids : [];
  } catch {
    return [];
  }
}

export const hasAcceptedTerms = async (id: AccountId) => (await readAgreed()).includes(id);

export async function acceptTerms(id: AccountId) {
  const ids = await readAgreed();
  if (!ids.includes(id)) await storage.setItem(COMMUNITY_TERMS_STORAGE.KEY, JSON.stringify([...ids, id]));
}
