import type { ScreenChangeAnnouncerProps } from './screenChangeAnnouncerProps';

/** Renders nothing, because screen readers on phones announce new screens themselves. */
export const ScreenChangeAnnouncer = (_props: ScreenChangeAnnouncerProps) => null;
