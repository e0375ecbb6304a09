import type { LinkTarget } from '@mirvela/core';

/** One slide of a story. */
export type StoryContext = {
  id: number;
  /** The address of its picture. */
  file: string;
  link?: LinkTarget & { title?: string };
};

export type StoryRecord = {
  id: number;
  title: string;
  cover: string;
  seen: boolean;
  /** In the order in which they are shown. */
  contexts: StoryContext[];
};
