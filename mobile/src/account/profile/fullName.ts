import { joinTexts } from '@mirvela/core';

type UserNames = { firstName?: string | null; lastName?: string | null };

export const getFullName = ({ firstName, lastName }: UserNames) => joinTexts(firstName, lastName);

/**
 * The first word becomes the first name, and all other words the last name. If the user hasn't changed the full name,
 * the saved names stay as they are, because a first name can have two words.
 */
export function splitFullName(fullName: string, savedNames: UserNames = {}) {
  if (fullName === getFullName(savedNames))
    return { firstName: savedNames.firstName ?? '', lastName: savedNames.lastName ?? '' };
  const [firstName = '', ...otherWords] = fullName.trim().split(' ');
  return { firstName, lastName: otherWords.join(' ') };
}
