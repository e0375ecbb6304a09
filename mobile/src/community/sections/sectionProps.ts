import type { CommunitySection } from '@mirvela/data/src/community/types';

/** The section data from the server, plus display options that the page sets. */
export type SectionProps = CommunitySection & {
  hideCategory?: boolean;
  /** Draws a thick line between this section and the one above. */
  hasPadding?: boolean;
};
