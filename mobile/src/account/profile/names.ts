type Names = { firstName?: string; lastName?: string };

/** Both names as she reads and types them, in one line. */
export const fullNameOf = ({ firstName = '', lastName = '' }: Names) => `${firstName} ${lastName}`.trim();

/** Takes the first word for the first name and all others for the last name. */
export function namesOf(fullName: string): Required<Names> {
  const [firstName = '', ...others] = fullName.trim().split(' ');
  return { firstName, lastName: others.join(' ') };
}
