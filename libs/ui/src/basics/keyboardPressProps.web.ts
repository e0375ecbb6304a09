import type { KeyboardEvent } from 'react';

const ENTER = ['link'];
const SPACE = ['checkbox', 'radio', 'switch', 'tab', 'option', 'menuitemradio', 'menuitemcheckbox'];

/** A browser presses only its own buttons by key. This does it for the other roles. */
export const keyboardPressProps = {
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget, key, repeat, target } = event;
    const role = currentTarget.getAttribute('role') ?? '';
    const presses = key === 'Enter' ? ENTER : key === ' ' ? SPACE : [];
    if (target !== currentTarget || !presses.includes(role)) return;
    event.preventDefault();
    if (!repeat) currentTarget.click();
  },
};
