import type { SupportUser } from '../common/support/supportChat';

/** A command for the chat page. The script in `pageScript.ts` receives and runs it. */
export type Command = { name: string; args: unknown[] };

const createCommand = (name: string, ...args: unknown[]): Command => ({ name, args });

export const createToggleCommand = (isOpen: boolean) => createCommand('toggle', isOpen ? 'open' : 'close');
export const createColorSchemeCommand = (theme: string) => createCommand('setColorScheme', theme);
export const createFullPageLayoutCommand = () => createCommand('expandChatToPage');
export const createResetCommand = () => createCommand('reset');

export const createUserCommand = ({ accountId, phoneNumber = '', email, name, avatarUrl }: SupportUser) =>
  createCommand('setUser', accountId, {
    email: email || '',
    name: name?.trim() || phoneNumber,
    avatar_url: avatarUrl || '',
    phone_number: phoneNumber,
  });

/**
 * Converts a value to JSON for a script element. It escapes "<", because "</script>" in a text would end the element.
 */
export const toJsonForScript = (value: unknown) => JSON.stringify(value).replace(/</g, '\\u003c');
