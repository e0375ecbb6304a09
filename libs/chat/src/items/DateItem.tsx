import { type Date, DateFormat } from '@mirvela/date';
import { memo } from 'react';
import { Pill } from './Pill';

/** The date above the messages of a day. */
export const DateItem = memo(function DateItem({ date }: { date: Date }) {
  return <Pill>{date.toFormat(DateFormat.MonthWithDay)}</Pill>;
});
