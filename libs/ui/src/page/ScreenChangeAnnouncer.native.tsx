import type { ScreenChangeAnnouncerProps } from './screenChangeAnnouncerProps';

/** Phones tell of a new screen by themselves. */
export const ScreenChangeAnnouncer = (_props: ScreenChangeAnnouncerProps) => null;
