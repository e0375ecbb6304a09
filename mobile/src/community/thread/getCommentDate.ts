import type { CommunityCommentItem } from '@mirvela/data/src/community/types';

type CommentDates = Pick<CommunityCommentItem, 'registrationDate' | 'publishedDate'>;

/** The server sends the year 1 if there is no registration date. Converted to UTC, this can also become the year 0. */
export const getCommentDate = ({ registrationDate, publishedDate }: CommentDates) =>
  new globalThis.Date(registrationDate).getUTCFullYear() > 1 ? registrationDate : publishedDate;
