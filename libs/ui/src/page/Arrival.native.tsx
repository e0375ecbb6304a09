import type { ArrivalProps } from './arrivalProps';

/** Phones tell of a new screen by themselves. */
export const Arrival = (_props: ArrivalProps) => null;
