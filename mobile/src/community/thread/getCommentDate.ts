import type { CommunityCommentItem } from '@mirvela/data/src/community/types';

type Dates = Pick<CommunityCommentItem, 'registrationDate' | 'publishedDate'>;

/** Servers write "no date" as the year 1, which is the year 0 where the clock is behind theirs. */
export const getCommentDate = ({ registrationDate, publishedDate }: Dates) =>
  new globalThis.Date(registrationDate).getUTCFullYear() > 1 ? registrationDate : publishedDate;
