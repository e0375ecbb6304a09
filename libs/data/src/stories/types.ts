import type { LinkTarget } from '@mirvela/core';

/** One slide of a story. */
export type StoryContext = {
  id: number;
  /** URL of the image. */
  file: string;
  link?: LinkTarget & { title?: string };
};

export type StoryRecord = {
  id: number;
  title: string;
  cover: string;
  seen: boolean;
  /** In display order. */
  contexts: StoryContext[];
};
