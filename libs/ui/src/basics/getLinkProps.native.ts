import type { PressHandler } from './pressHandler';

/** Returns no URL, because the phone apps have no tabs. */
export const getLinkProps = (_href: string | undefined, onPress: PressHandler): object => ({ onPress });
