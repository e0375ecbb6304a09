import { joinTexts } from '@mirvela/core';

type Names = { firstName?: string | null; lastName?: string | null };

/** Both names as she reads and types them, in one line. */
export const fullNameOf = ({ firstName, lastName }: Names) => joinTexts(firstName, lastName);

/**
 * Takes the first word for the first name and all others for the last name. A name that she has left alone keeps its
 * parts, since a first name may have two words.
 */
export function splitFullName(fullName: string, saved: Names = {}) {
  if (fullName === fullNameOf(saved))
    return { firstName: saved.firstName ?? '', lastName: saved.lastName ?? '' };
  const [firstName = '', ...others] = fullName.trim().split(' ');
  return { firstName, lastName: others.join(' ') };
}
