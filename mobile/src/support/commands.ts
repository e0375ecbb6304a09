import type { SupportUser } from '../common/support/supportChat';

/** What the page of the service can be asked to do. `page.ts` has the other side. */
export type Command = { name: string; values: unknown[] };

const command = (name: string, ...values: unknown[]): Command => ({ name, values });

export const toggle = (isOpen: boolean) => command('toggle', isOpen ? 'open' : 'close');
export const setColorScheme = (theme: string) => command('setColorScheme', theme);
export const fillPage = () => command('fillPage');
export const reset = () => command('reset');

export const setUser = ({ accountId, phoneNumber = '', email, name, avatarUrl }: SupportUser) =>
  command('setUser', accountId, {
    email: email || '',
    name: name?.trim() || phoneNumber,
    avatar_url: avatarUrl || '',
    phone_number: phoneNumber,
  });

/** A value as it may stand in a script of a page: no text in it can end the script. */
export const toScriptLiteral = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c');
