import type { KeyboardEvent } from 'react';
import { opensNewTab } from './opensNewTab';

const ROLES_PRESSED_BY_ENTER = ['link'];
const ROLES_PRESSED_BY_SPACE = [
  'checkbox',
  'radio',
  'switch',
  'tab',
  'option',
  'menuitemradio',
  'menuitemcheckbox',
];

/** Lets the keyboard press links, check boxes and similar roles. Browsers only do this for real buttons. */
export const keyboardPressProps = {
  onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget, key, repeat, target } = event;
    const role = currentTarget.getAttribute('role') ?? '';
    const pressableRoles =
      key === 'Enter' ? ROLES_PRESSED_BY_ENTER : key === ' ' ? ROLES_PRESSED_BY_SPACE : [];
    if (target !== currentTarget || !pressableRoles.includes(role)) return;
    if (currentTarget.matches('a[href]') && opensNewTab(event)) return;
    event.preventDefault();
    if (!repeat) currentTarget.click();
  },
};
