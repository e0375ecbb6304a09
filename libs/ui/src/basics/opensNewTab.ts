type ModifierKeys = { ctrlKey: boolean; metaKey: boolean; shiftKey: boolean };

/** Returns whether browsers open a link in a new tab or window if the user presses it together with these keys. */
export const opensNewTab = ({ ctrlKey, metaKey, shiftKey }: ModifierKeys) => ctrlKey || metaKey || shiftKey;
