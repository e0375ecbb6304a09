import type { LinkTarget } from '@mirvela/core';

/** One slide of a story. The server calls slides "contexts". */
export type StoryContext = {
  id: number;
  /** URL of the slide's image. */
  file: string;
  link?: LinkTarget & { title?: string };
};

export type StoryRecord = {
  id: number;
  title: string;
  cover: string;
  seen: boolean;
  /** The slides, in the order in which they are shown. */
  contexts: StoryContext[];
};
