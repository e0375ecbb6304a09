import type { CommunitySection } from '@mirvela/data/src/community/types';

/** A section as the server describes it, and what the page around it wants. */
export type SectionProps = CommunitySection & {
  /** The questions don't say what they belong to. */
  hideCategory?: boolean;
  /** Sets the section apart from the one above. */
  hasPadding?: boolean;
};
