import type { CommunitySection } from '@mirvela/data/src/community/types';

/** The section data from the server, plus display options that the page sets. */
export type SectionProps = CommunitySection & {
  hideCategory?: boolean;
  /** Draws a thick line above this section. Despite its name, it doesn't change the padding. */
  hasPadding?: boolean;
};
